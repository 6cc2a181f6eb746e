/*
 * Hashes the UTF-8 bytes of a text into 32 lowercase hexadecimal digits.
 */
using System.Security.Cryptography;
using System.Text;

namespace Tamberlow.Core;

public static class Digest
{
    public static string Md5(string text) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(text)));
}
