/*
 * Feeds JSON text and loose values to Data and checks what comes back: a tree read by key and
 * index, an empty node that takes its kind from its first use, and records filled through their
 * FIELDS lists. The tests share no data.
 */
#include "framework/json/Data.h"

#include <gtest/gtest.h>

#include "engine/base/fields.h"

using ZORNFW::Common::Array;
using ZORNFW::Common::Json::Data;

namespace {

struct Inner {
    int id = 0;
    FIELDS(id)
};

struct Outer {
    int missing = 5;
    std::string text;
    Array<Inner> list;
    std::shared_ptr<Inner> one;
    FIELDS(missing, text, list, one)
};

}  // namespace

TEST(Data, BuildsATreeFromAText) {
    // The commas before closing brackets and the text after the object are let through. The second
    // "b" replaces the first, so the count is 4, not 5.
    auto data = Data::CreateFromJsonText(R"({"a":"x","b":2,"c":true,"d":null,"b":[1,{"e":-1.5},],} rest)");
    ASSERT_TRUE(data);
    EXPECT_EQ(data->Count(), 4);
    EXPECT_EQ((*data)["a"].GetString(), "x");
    EXPECT_EQ((*data)["c"].GetString(), "true");
    EXPECT_EQ((*data)["d"].GetString(), "");
    EXPECT_EQ((*data)["b"][1]["e"].GetLong(), -1);
    EXPECT_THROW((*data)["b"].GetLong(), std::runtime_error);
    EXPECT_EQ(data->Find("f"), nullptr);
    // Pickout also removes the entry, which takes the count from 4 to 3.
    EXPECT_EQ(data->Pickout("a")->GetString(), "x");
    EXPECT_EQ(data->Count(), 3);

    const std::string deep(100000, '[');
    for (const std::string& wrong : std::vector<std::string>{"", "[1 2]", "{\"a\" 1}", "{\"a\":,1}", "{1:2}", "[,]",
                                                             "[1", "{\"a\":1", "[1e5]", deep})
        EXPECT_FALSE(Data::CreateFromJsonText(wrong)) << wrong.substr(0, 20);
}

TEST(Data, BecomesWhatIsFirstAskedOfIt) {
    Data data;
    // Asking for index 3 turns the empty node into an array of 4 invalid items; from then on it
    // refuses to be a dictionary.
    EXPECT_EQ(data[3].JsonType(), Data::Type::Invalid);
    EXPECT_EQ(data.Count(), 4);
    EXPECT_THROW(data.Dict(), std::runtime_error);
    data.set(7);
    EXPECT_EQ(data.GetString(), "7");
    EXPECT_EQ(Data("text").GetString(), "text");
}

TEST(Data, FillsRecords) {
    Outer outer;
    // Values are converted to the field's type, "3" to 3 and 1.5 to "1.5"; a null keeps its place
    // in the list as a null pointer.
    Data::CreateFromJsonText(R"({"text":1.5,"list":[{"id":"3"},null],"one":{"id":4}})")->Load(outer);
    EXPECT_EQ(outer.missing, 5);
    EXPECT_EQ(outer.text, "1.5");
    EXPECT_EQ(outer.list[0]->id, 3);
    EXPECT_EQ(outer.list.present(), Array<Inner>::Entries{outer.list[0]});
    EXPECT_EQ(outer.list.find(&Inner::id, 3), outer.list[0]);
    EXPECT_EQ(outer.list.find(&Inner::id, 4), nullptr);
    EXPECT_EQ(outer.list[1], nullptr);
    EXPECT_EQ(outer.one->id, 4);

    // Strings that hold JSON are parsed when a list or a record is wanted.
    const auto other = Data(std::string(R"({"list":"[{\"id\":5}]","one":"{\"id\":6}"})")).ToObject<Outer>();
    EXPECT_EQ(other->list[0]->id, 5);
    EXPECT_EQ(other->one->id, 6);
    EXPECT_FALSE(Data().ToObject<Outer>());
}
