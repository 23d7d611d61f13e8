# The first soul of another player's devil
== 001
page soul: さまよう魂 | 徘徊的靈魂
  text: 倒れた召喚士の悪魔は魂となって残ります。戦って解放すると、持ち主のもとで復活します。 | 倒下的召喚師的惡魔會化為靈魂留下。戰勝並解放後，牠就會在主人身邊復活。
