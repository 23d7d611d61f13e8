# Raising a facility: from the town to the altar, and through its levels
== 001
wendle smile: 街の施設は[cus color=gold]強化[cus color=end]できるんだ。<BR>育成の祭壇で試してみよう！ | 城鎮的設施可以[cus color=gold]強化[cus color=end]喔。<BR>到培育祭壇試試看吧！
tap 0

== 002
focus 0
note: 施設の強化は、このボタンから行います。 | 從這個按鈕可以強化設施。
tap 0

== 003
focus 0
note low: 次のレベルで得られる効果です。 | 這是下一級能獲得的效果。
unfocus
note low: 今回の費用は協会が持ちます。 | 這次的費用由協會負擔。
tap 1

== 004
tap 0

== 005
note: 施設のレベルが上がりました。ほかの施設も同じように強化できます。 | 設施升級了。其他設施也能用同樣的方式強化。
