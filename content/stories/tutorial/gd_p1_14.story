# A battle that teaches the gate dungeon is lost, and goes on
== 001
wendle surprised: 危ない！ここはぼくが何とかするから、もう一度立って！ | 危險！這裡我來想辦法，你再站起來一次！
