# The end of the first run.
focus 0
note: ホームでは、お知らせやプレゼントを確認できます。 | 在主頁可以確認公告與禮物。
focus 1
note: ストーリーの続きはこちらから。それでは、よい旅を！ | 從這裡繼續故事。祝你旅途愉快！
