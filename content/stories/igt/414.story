# The first magatama
== 001
focus 0
note bottom: 勾玉を手に入れました。悪魔に装着させると能力が上がります。 | 獲得了勾玉。讓惡魔裝備後可以提升能力。
note bottom: いらない勾玉は、タップしてその場で売却できます。 | 不需要的勾玉，可以點擊後當場出售。
unfocus
