#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "ReadAnswer.h"
#include "core/ZlibUtils.h"
#include "engine/base/Json.h"
#include "net/wire/ApiResponse.h"
#include "net/wire/Endpoint.h"
#include "net/wire/PurchaseApi.h"
#include "net/wire/WireFormat.h"

namespace {

const std::string text =
    R"({"updatedStatus":"9e107d9d372bb6826bd81d3542a419d6","decoId":1010100,"flip":true,"x":75,"y":50,"userId":7,"note":"農場"})";

std::string bytes(const std::string& hex) {
    std::string result;
    for (std::size_t i = 0; i < hex.size(); i += 2) result += char(std::stoi(hex.substr(i, 2), nullptr, 16));
    return result;
}

}  // namespace

// The bodies were made with Python's zlib and the openssl program.
TEST(WireFormat, UnpacksBodiesThatOtherToolsPacked) {
    struct {
        std::string key, body;
    } samples[] = {{"",
                    "78da158c410ac2301045eff2d7b348d22669e606ae3d41e28c20882d6d028a7817cf20aebd8de0316c79cbf7"
                    "7877b4497255d9d75c"
                    "db0246526ba224e9a22b250c2e1419ac74be77b9b7490208a2877127606b360ce1783e4de03a37255cc1d113"
                    "6e60bf9ab6e8bca591"
                    "7019abaeffdfe7f57dbef1f803a5c6257f"},
                   {"0123456789abcdef",
                    "b260584ace07becc6ae6017c8a02268b902073d4543ea2c4cf0d9b8a26bad40ece957a1d76e075f0bde37aaf"
                    "5e3922a01d2a793c02"
                    "d4fa2a919ff349cff952b616337550024bd58fb3aead56867bf6bfad486197c460063ebfa3078fe5f38c5847"
                    "3c6977a1c843116127"
                    "628a8855d95814823a5df0db527eb0406b"},
                   {"0123456789abcdef0123456789abcdef",
                    "1b71d1dd51a24a07fda0758bfd28962b406a6bbad55081b94dc7c00561dfc1f1857623a9c00b5932235d7bb5"
                    "45c75a4cb5910e931a"
                    "e68f93dca6784ca18757e8f319e8f8bd40487fbf1dde3b2dc3bc754d60276f2bc0627f1b5977ec7c82c825e4"
                    "907bc62ab17feb09bc"
                    "7d40eb606275d573edafd111e1ba737b0e"}};
    for (auto& sample : samples) {
        EXPECT_EQ(WireFormat::Unpack(bytes(sample.body), sample.key), text);
        EXPECT_EQ(WireFormat::Unpack(WireFormat::Pack(text, sample.key), sample.key), text);
    }
    EXPECT_EQ(WireFormat::Pack(text, samples[1].key), bytes(samples[1].body));
}

TEST(WireFormat, RefusesDamagedBodies) {
    std::string key = "0123456789abcdef", body = WireFormat::Pack(text, key);
    EXPECT_EQ(WireFormat::Unpack("", key), "");
    EXPECT_THROW(WireFormat::Unpack(body, "another key, too"), Error);
    EXPECT_THROW(WireFormat::Unpack(body.substr(0, body.size() - 1), key), Error);
    EXPECT_THROW(ZlibUtils::Inflate(ZlibUtils::Deflate(std::string(20000, ' ')), 10000), Error);
}

namespace {

// Finds a field that FIELDS leaves out, by the gap that it leaves, and returns the name of the next field.
// Skips tables (...Holder): they also have lookups, which FIELDS rightly leaves out.
std::string holeIn(const Type& type) {
    if (std::string(type.name).ends_with("Holder")) return "";
    std::size_t end = 0;
    for (const Field& field : type.fields) {
        if (field.offset >= end + std::min(field.type->size, 8u)) return field.name;
        end = field.offset + field.type->size;
    }
    return type.fields.size && type.size >= end + 8 ? "the end" : "";
}

}  // namespace

TEST(Endpoints, AllRecordsCanBeWrittenAndRead) {
    List<const Type*> known;
    auto visit = [&](auto self, const Type& type) -> void {
        if (type.of) self(self, *type.of);
        if (type.kind != Kind::Record || known.has(&type)) return;
        known.add(&type);
        ASSERT_TRUE(type.makeRecord) << "A record has no FIELDS";
        EXPECT_EQ(holeIn(type), "") << "FIELDS leaves out a field of " << type.name
                                    << ", just before the one that is named here";
        for (const Field& field : type.fields) self(self, *field.type);
    };
    Set<std::string> paths;
    for (const EndpointInfo* endpoint = EndpointInfo::all; endpoint; endpoint = endpoint->next) {
        EXPECT_TRUE(paths.add(endpoint->path)) << endpoint->path;
        visit(visit, endpoint->request);
        visit(visit, endpoint->response);
        AnyRef request = endpoint->request.makeRecord();
        std::string json = toJson(request.raw(), endpoint->request);
        fromJson(json, request.raw(), endpoint->request);
        EXPECT_EQ(toJson(request.raw(), endpoint->request), json) << endpoint->path;
    }
    EXPECT_GT(paths.size(), 150);
}

TEST(Endpoints, WriteTheKeysThatTheServerKnows) {
    BuyLimitedShopAndroidReq request;
    request.updatedStatus = "digest";
    EXPECT_EQ(
        toJson(request),
        R"({"userId":0,"updatedStatus":"digest","shopGroupId":0,)"
        R"("iosReceipt":{"productId":"","receiptData":"","transactionId":"","transactionReceipt":""},)"
        R"("androidReceipt":{"productId":"","order":"","orderId":"","signature":"","purchaseToken":null}})");
    auto answer = fromJson<ApiResponse>(R"({"session":{"sessionId":"5","cryptoKey":"MDEyMw=="}})");
    EXPECT_EQ(toJson(answer.session->cryptoKey), toJson(WireFormat::KeyList("0123")));
}

// The files are answers that once crashed the client, and the first inputs of the fuzzer (AnswerFuzzer.cc).
TEST(Endpoints, SurviveAnyAnswer) {
    for (const auto& file : std::filesystem::directory_iterator(SOURCE_DIR "/tests/net/wire/answers"))
        ReadAnswer(
            {std::istreambuf_iterator<char>(std::ifstream(file.path(), std::ios::binary).rdbuf()), {}});
    ReadAnswer("api/v1/sync\n{\"unknown\":" + std::string(1000000, '['));
}
