# The list of orders.
focus 0
note: これが今の指令です。達成すると報酬が届き、次の指令が出されます。 | 這是目前的指令。達成後會獲得獎勵，並收到下一道指令。
unfocus
tap 1
