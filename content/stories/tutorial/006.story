# The first battle: the skill has hit
focus 3 large
note bottom: スキルには[cus color=gold]属性[cus color=end]があって、敵によって効き方が違うよ。 | 技能帶有[cus color=gold]屬性[cus color=end]，對不同敵人的效果也不一樣。
unfocus
note bottom: 敵の苦手な属性なら[cus color=gold]弱点[cus color=end]と出て、大ダメージになるんだ。探してみよう！ | 如果是敵人害怕的屬性，就會顯示[cus color=gold]弱點[cus color=end]，造成大量傷害。找找看吧！
