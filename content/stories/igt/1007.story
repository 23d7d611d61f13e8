# The tutorial dungeon: its end
== 001
event TUT_START TUT_07
wendle: この扉の先が次の階層へのゲートだよ。本番ではボスが守っていることもあるんだ。 | 這扇門後面就是通往下一層的大門。正式探索時可能會有頭目看守喔。
wendle smile: 練習はここまで！途中で拾った魔貨は、そのまま持って帰ってね。 | 練習到此為止！途中撿到的魔幣就直接帶回去吧。
wendle: 準備ができたら、本物の回廊に挑戦しよう。 | 準備好之後就去挑戰真正的迴廊吧。
event TUT_END TUT_07
