# A secret battle
== 001
page enemy_returns: 秘境の戦い | 秘境之戰
  text: 倒した敵は、[cus color=gold]レベルが上がって[cus color=end]戻ってきます。残りの敵をすべて倒せば勝利です。 | 打倒的敵人會[cus color=gold]提升等級[cus color=end]再度出現。打倒所有剩餘的敵人即可獲勝。
