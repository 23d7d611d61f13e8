# The menu bar.
wendle smile: 登録おつかれさま！<BR>最後に[cus color=gold]メニュー[cus color=end]を開いてみよう。 | 登錄辛苦了！<BR>最後來打開[cus color=gold]選單[cus color=end]看看吧。
tap 0
