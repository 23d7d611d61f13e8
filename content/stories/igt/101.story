# From the quest list to the map's panel
== 001
wendle smile: ストーリーのほかにも、行ける場所が増えたよ！<BR>マップから見てみよう。 | 除了故事以外，能去的地方變多囉！<BR>從地圖看看吧。
tap 0

== 002
note low: 「マップ」をタップしましょう。 | 請點擊「地圖」。
tap 0

== 003
focus 0
note top: ストーリーのつづきは、ここから。 | 從這裡繼續故事。
focus 2
note top: 特別ダンジョンでは、悪魔を育てる素材が手に入ります。 | 在特別迷宮可以獲得培育惡魔的素材。
unfocus
note top: ほかの場所も、ストーリーを進めると解放されます。 | 其他地方也會隨著故事進展而開放。
