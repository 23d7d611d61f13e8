# The present box's social tab.
== 001
note: [cus color=gold]ソーシャル[cus color=end]には、助っ人のお礼や<BR>ほかの召喚士からの贈り物が届きます。 | [cus color=gold]社交[cus color=end]中會收到幫手的謝禮，<BR>以及其他召喚師送來的禮物。
