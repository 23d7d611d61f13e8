# The client was closed in the middle of a fight in the arena
== 001
dialog: 前回のアリーナの対戦は途中で終わりました。<BR>結果は負けになります。 | 上次的競技場對戰中途結束了。<BR>結果算作戰敗。
