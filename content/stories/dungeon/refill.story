# The points run out in the tutorial dungeon
event TUT_START TUT_AP_1
wendle surprised: DPがなくなっちゃった！ | DP用完了！
wendle smile: 本当はAPで回復するんだけど、今回はサービスだよ。 | 本來要用AP來恢復，這次就算我招待吧。
event TUT_END TUT_AP_1
