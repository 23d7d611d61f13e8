# The client was closed in the middle of a quest
== 001
dialog: 前回のクエストは途中で終わりました。<BR>使ったAPやCPなどをお返しします。 | 上次的任務中途結束了。<BR>已退還消耗的AP、CP等。
