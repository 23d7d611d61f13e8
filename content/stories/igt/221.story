# The board on which players review a devil
== 001
wendle smile: ここでは、みんなが書いた悪魔のレビューを読めるよ。 | 在這裡可以閱讀大家寫的惡魔評論喔。
focus 0
note low: 「新着順」では、新しいレビューから並びます。 | 「最新」會從最新的評論開始排列。
focus 1
note low: 「いいね順」では、人気のレビューから並びます。 | 「最多讚」會從最受歡迎的評論開始排列。
unfocus
wendle smile: 気に入った悪魔がいたら、きみも書いてみてね！ | 有喜歡的惡魔的話，你也來寫寫看吧！
