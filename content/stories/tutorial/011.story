# A new player's first look at the map.
dorrin right: これが街の裏側の地図だ。<BR>明かりのともった場所に、悪魔が集まっている。 | 這就是城市背面的地圖。<BR>亮著燈的地方，就有惡魔聚集。
fendra left smile: でも、その前に。<BR>わたしたちの[cus color=gold]協会[cus color=end]に案内するね！ | 不過在那之前，<BR>先帶你去我們的[cus color=gold]協會[cus color=end]吧！
note low: 「メニュー」をタップしましょう。 | 請點擊「選單」。
tap 0
