# Awakening, for a player who has none of its items yet
== 001
lunetta: 悪魔を[cus color=gold]覚醒[cus color=end]させるには、<BR>専用の素材が必要です。 | 要讓惡魔[cus color=gold]覺醒[cus color=end]，<BR>需要專用的素材。
lunetta smile: 素材は特別なダンジョンで見つかります。<BR>手に入れたら、またお越しください。 | 素材可以在特殊迷宮中找到。<BR>取得之後請再來一趟。
