# The client was closed in the middle of a quest, after a devil had been talked round
== 001
dialog: 前回のクエストは途中で終わりました。<BR>仲間になった悪魔は残り、使ったAPは戻りません。 | 上次的任務中途結束了。<BR>成為夥伴的惡魔會留下，消耗的AP則不會退還。
