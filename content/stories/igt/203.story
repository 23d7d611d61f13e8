# The devil that the player lends
== 001
focus 0
note low: ここで選んだ悪魔は、助っ人としてほかのプレイヤーに貸し出されます。 | 在這裡選擇的惡魔，會作為幫手借給其他玩家。
note low: 貸し出し中も、自分のパーティでそのまま使えます。 | 出借期間，仍然可以在自己的隊伍中使用。
unfocus
