# A new player comes into the town.
wendle smile: ここが召喚士たちの街だよ！<BR>召喚も合体も、ぜんぶここでできるんだ。 | 這裡就是召喚師們的城鎮！<BR>召喚和合體都能在這裡進行喔。
wendle: まずは[cus color=gold]協会本部[cus color=end]にあいさつしよう。 | 先去[cus color=gold]協會本部[cus color=end]打聲招呼吧。
tap 0
