# The tutorial dungeon: the map
== 001
event TUT_START TUT_09
focus 0
note: 歩いた場所は地図に記されます。矢印が今いる場所です。 | 走過的地方會記錄在地圖上。箭頭就是目前的位置。
focus 1
note: このボタンで、地図を大きくしたり隠したりできます。 | 用這個按鈕可以放大或隱藏地圖。
unfocus
event TUT_END TUT_09
