/*
 * Fills a Connection with fields, checks how they are escaped and joined, and passes the result
 * through Encrypt and Decrypt, with a wrong key and a short text among the inputs.
 */
#include "framework/http/signing.h"

#include <gtest/gtest.h>

#include "framework/http/Connection.h"

using namespace ZORNFW::Http;

// The scrambled texts were worked out with the command-line tools.
TEST(Signing, ScramblesAndSignsTheFields) {
    signingTexts() = {"filler_text_", "#"};
    Connection connection;
    connection.AddField("a", "1 2");
    connection.AddField("b", "x/y");
    connection.AddField("_tm_", "7");
    EXPECT_EQ(connection.Fields(), "a=1+2&b=x%2fy&_tm_=7");
    const std::string param = Encrypt(connection.Fields(), "local_key_01");
    EXPECT_EQ(param, "766cc7d444cff4505feb0a4812c73264915faa7c48adf84ca882ee198925739a6fa551c90fa6aa00");
    EXPECT_EQ(Encrypt("devil_id=5&_tm_=8", "1234"),  // a key too short, filled up
              "20bed74e70e6592cbcf90f795cbc42c2bd1f7e222c40519767c05795ce5cfef0bdc4428fb6");

    EXPECT_EQ(Decrypt(param, "local_key_01"), connection.Fields());
    // A wrong key or a text that is too short gives nullopt, not garbled fields.
    EXPECT_EQ(Decrypt(param, "other_key_01"), std::nullopt);
    EXPECT_EQ(Decrypt("12", "local_key_01"), std::nullopt);
}

TEST(Signing, EscapesWhatAnAddressCannotHold) {
    Connection connection;
    // The é becomes two escapes, one for each of its UTF-8 bytes, while ~*()-._ stay as they are.
    connection.AddField("t", "é~*()-._@&;:<>=?\"'/\\!#%+$,{}|^[]`\n");
    EXPECT_EQ(connection.Fields(),
              "t=%c3%a9~*()-._%40%26%3b%3a%3c%3e%3d%3f%22%27%2f%5c%21%23%25%2b%24%2c%7b%7d%7c%5e%5b%5d%60%0a");
}
