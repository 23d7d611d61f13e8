# The first steps on the first floor
wendle surprised: ここが月下の回廊……空気がひんやりするね。 | 這裡就是月下迴廊……空氣冷颼颼的呢。
wendle: 足元を流れる光は、この階層の出口へ向かっているよ。 | 腳邊流動的光，會朝這一層的出口飄去喔。
wendle smile: 迷ったら光を追いかけよう！ | 迷路的話就跟著光走吧！
