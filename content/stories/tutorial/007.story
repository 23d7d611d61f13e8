# The first battle: what weak points and misses do to the icons
focus turns
note: [cus color=gold]弱点[cus color=end]や[cus color=gold]会心[cus color=end]なら、宝石は半分残る。つまり、もう1回動ける！ | 打出[cus color=gold]弱點[cus color=end]或[cus color=gold]會心[cus color=end]時，寶石會留下一半。也就是能再行動一次！
note: 逆に、外したり無効にされたりすると、余計に減ってしまうよ。 | 相反地，落空或被無效的話，就會多扣掉一些。
focus 4
note: 一度試した属性の相性は、ここで見られるよ。 | 試過一次的屬性，可以在這裡查看相剋關係。
