# The first battle is won
wendle smile: やったね！初めてとは思えない戦いぶりだったよ。 | 太好了！一點都不像是第一次戰鬥呢。
wendle: これできみも立派な召喚士だ。さあ、街へ行こう！ | 這下你也是獨當一面的召喚師了。來，我們進城吧！
leave
