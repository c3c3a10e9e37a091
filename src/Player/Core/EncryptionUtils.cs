using System.Buffers.Binary;
using System.Security.Cryptography;

namespace TinAndThread;

/// <summary>AES-128 with a short key. The result begins with the length of the initialisation vector and the vector itself.</summary>
public static class EncryptionUtils
{
    public const int AesKeySize = 16;
    const byte Pad = 0x5A;

    /// <summary>Fills a key of less than 16 bytes up; a longer one is an error.</summary>
    public static byte[] GetKeyInCorrectFormat(byte[] originalKey)
    {
        if (originalKey.Length > AesKeySize) throw new ArgumentException($"The key has {originalKey.Length} bytes, more than {AesKeySize}.");
        return [.. originalKey, .. Enumerable.Repeat(Pad, AesKeySize - originalKey.Length)];
    }

    /// <summary>Without data or key the data comes back as it is.</summary>
    public static byte[]? AesEncrypt(byte[]? data, byte[]? key)
    {
        if (data is not { Length: > 0 } || key is not { Length: > 0 }) return data;
        using var aes = Aes.Create();
        aes.Key = GetKeyInCorrectFormat(key);
        var length = new byte[sizeof(int)];
        BinaryPrimitives.WriteInt32LittleEndian(length, aes.IV.Length);
        return [.. length, .. aes.IV, .. aes.EncryptCbc(data, aes.IV)];
    }

    public static byte[]? AesDecrypt(byte[]? data, byte[]? key)
    {
        if (data is not { Length: > 0 } || key is not { Length: > 0 }) return data;
        using var aes = Aes.Create();
        aes.Key = GetKeyInCorrectFormat(key);
        var vector = aes.BlockSize / 8;
        if (data.Length < sizeof(int) + vector || BinaryPrimitives.ReadInt32LittleEndian(data) != vector) throw new CryptographicException("The data has no valid header.");
        return aes.DecryptCbc(data.AsSpan(sizeof(int) + vector), data.AsSpan(sizeof(int), vector));
    }
}
