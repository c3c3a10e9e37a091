using System.Security.Cryptography;

namespace TinAndThread.Tests;

public class EncryptionTests
{
    static readonly byte[] key = [1, 2, 3, 4, 5];

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 36)]
    [InlineData(16, 52)]
    public void AnyBytesComeBackAsTheyWere(int length, int encryptedLength)
    {
        byte[] data = [.. Enumerable.Range(0, length).Select(i => (byte)(0xFF - i))];
        var encrypted = EncryptionUtils.AesEncrypt(data, key)!;
        Assert.Equal(encryptedLength, encrypted.Length);
        Assert.Equal(data, EncryptionUtils.AesDecrypt(encrypted, key));
        if (length > 0) Assert.NotEqual(encrypted, EncryptionUtils.AesEncrypt(data, key));
    }

    [Fact]
    public void DamagedDataAndLongKeysAreErrors()
    {
        var encrypted = EncryptionUtils.AesEncrypt([1, 2, 3], key)!;
        Assert.ThrowsAny<CryptographicException>(() => EncryptionUtils.AesDecrypt(encrypted[..10], key));
        Assert.ThrowsAny<CryptographicException>(() => EncryptionUtils.AesDecrypt(encrypted[..^1], key));
        Assert.ThrowsAny<CryptographicException>(() => EncryptionUtils.AesDecrypt([9, .. encrypted[1..]], key));
        Assert.Throws<ArgumentException>(() => EncryptionUtils.AesEncrypt([1], new byte[17]));
    }
}
