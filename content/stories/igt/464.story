# The arena's rivals
== 001
note: ライバルに初めて勝つと[cus color=gold]CP[cus color=end]がもらえるよ。しばらく待てば、また挑めるんだ。 | 首次戰勝勁敵可獲得[cus color=gold]CP[cus color=end]。稍等一段時間就能再次挑戰。
