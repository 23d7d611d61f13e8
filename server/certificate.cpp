/*
 * Keeps one self-signed certificate and its private key as PEM files in a folder. findCertificate
 * hands out the pair that is there, or makes an EC key, has makeCertificate sign a certificate
 * with it, and writes both out by way of memory buffers.
 */
#include "server/certificate.h"

#include <openssl/evp.h>
#include <openssl/pem.h>
#include <openssl/rand.h>
#include <openssl/x509v3.h>

#include "engine/base/Owned.h"
#include "engine/base/files.h"

namespace GameServer {

namespace {

// Twenty of these make 630,720,000 seconds, which still fits a long of 32 bits.
constexpr long yearSeconds = 365 * 24 * 3600;

using PrivateKey = engine::Owned<EVP_PKEY, EVP_PKEY_free>;
using X509Certificate = engine::Owned<X509, X509_free>;
using Memory = engine::Owned<BIO, BIO_free>;

void addExtension(X509& certificate, int kind, const char* value) {
    X509V3_CTX context;
    X509V3_set_ctx(&context, &certificate, &certificate, nullptr, nullptr, 0);
    X509_EXTENSION* extension = X509V3_EXT_conf_nid(nullptr, &context, kind, value);
    // The certificate takes a copy, so the extension is still ours to free.
    X509_add_ext(&certificate, extension, -1);
    X509_EXTENSION_free(extension);
}

X509Certificate makeCertificate(EVP_PKEY& key) {
    X509Certificate certificate(X509_new());
    X509_set_version(certificate.get(), X509_VERSION_3);
    int64_t serial;
    RAND_bytes(reinterpret_cast<unsigned char*>(&serial), sizeof serial);
    // Clearing the top bit keeps the random serial number from being negative.
    ASN1_INTEGER_set_int64(X509_get_serialNumber(certificate.get()), serial & INT64_MAX);
    // Begins a day early, so that a client whose clock is somewhat behind accepts it at once.
    X509_gmtime_adj(X509_getm_notBefore(certificate.get()), -24 * 3600);
    X509_gmtime_adj(X509_getm_notAfter(certificate.get()), 20 * yearSeconds);
    X509_set_pubkey(certificate.get(), &key);
    X509_NAME* name = X509_get_subject_name(certificate.get());
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC, reinterpret_cast<const unsigned char*>("localhost"), -1, -1,
                               0);
    X509_set_issuer_name(certificate.get(), name);
    addExtension(*certificate, NID_basic_constraints, "critical,CA:TRUE");
    addExtension(*certificate, NID_subject_alt_name, "DNS:localhost,IP:127.0.0.1,IP:::1");
    // The signature covers what was set above, so it must come last.
    X509_sign(certificate.get(), &key, EVP_sha256());
    return certificate;
}

std::string contents(const Memory& memory) {
    char* data;
    const long size = BIO_get_mem_data(memory.get(), &data);
    return {data, size_t(size)};
}

}  // namespace

Certificate findCertificate(const std::filesystem::path& folder) {
    const Certificate found{folder / "certificate.pem", folder / "key.pem"};
    // A certificate fits only its own key, so when either file is missing, both are made anew.
    if (exists(found.certificate) && exists(found.key)) return found;

    const PrivateKey key(EVP_EC_gen("P-256"));
    const Memory keyText(BIO_new(BIO_s_mem())), certificateText(BIO_new(BIO_s_mem()));
    PEM_write_bio_PrivateKey(keyText.get(), key.get(), nullptr, nullptr, 0, nullptr, nullptr);
    PEM_write_bio_X509(certificateText.get(), makeCertificate(*key).get());
    engine::writeFile(found.key, contents(keyText));
    engine::writeFile(found.certificate, contents(certificateText));
    return found;
}

}  // namespace GameServer
