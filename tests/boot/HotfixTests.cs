using System.IO.Compression;
using System.Security.Cryptography;
using System.Text;
using Tarnesk.AssetBundleManager;
using Tarnesk.Vost;

namespace Tests.Boot;

[Collection("game")]
public sealed class HotfixTests : IDisposable
{
    static readonly CipherKeys.Pair Cipher = new("0123456789abcdef0123456789abcdef", "0123456789abcdef");

    readonly RSACryptoServiceProvider publisher = new(1024);

    public HotfixTests()
    {
        CipherKeys.Set("Hotfix", Cipher);
        CipherKeys.Set("HotfixPublic", new(Convert.ToBase64String(publisher.ExportCspBlob(false)), ""));
    }

    public void Dispose()
    {
        HotfixService.Dispose();
        publisher.Dispose();
    }

    byte[] Sign(string source)
    {
        var payload = EncryptHelper.Encrypt(Encoding.UTF8.GetBytes(source), Cipher.Key, Cipher.Iv) ?? [];
        return [.. publisher.SignData(payload, HashAlgorithmName.SHA1, RSASignaturePadding.Pkcs1), .. payload];
    }

    static byte[] Pack(Dictionary<string, byte[]> chunks)
    {
        using var package = new MemoryStream();
        using (var zip = new ZipArchive(package, ZipArchiveMode.Create, leaveOpen: true))
            foreach (var (name, bytes) in chunks)
                using (var entry = zip.CreateEntry(name + ".txt").Open()) entry.Write(bytes);
        return package.ToArray();
    }

    [Fact]
    public void ScriptsOfAPackageRunTogetherAndReachNothingElse()
    {
        Assert.True(Start(new() { ["main"] = Sign("sum = require('numbers').two + 1; closed = io == nil and os == nil and load == nil"), ["numbers"] = Sign("return { two = 2 }") }));
        Assert.Equal((3.0, true), (HotfixService.SharedLuaEnv.Globals["sum"], HotfixService.SharedLuaEnv.Globals["closed"]));
    }

    [Fact]
    public void APackageWithOneDoubtfulPartIsNotRun()
    {
        var touched = Sign("sum = 1");
        touched[^1] ^= 1;
        foreach (var bad in new[] { touched, Sign(""), new byte[5] })
        {
            Assert.False(Start(new() { ["main"] = Sign("sum = 1"), ["other"] = bad }));
            Assert.Null(HotfixService.SharedLuaEnv);
        }
        Assert.False(Start(new() { ["other"] = Sign("sum = 1") }));
    }

    // The whole road: where the package lies, the package, its scripts.
    static bool Start(Dictionary<string, byte[]> chunks)
    {
        using var server = new CannedServer(path => path == "/android/l" ? """{"l_str":"p1"}""" : null) { Files = { ["/hppackage/0.1.3/p1"] = Pack(chunks) } };
        using var client = new Client(server);
        bool? runs = null;
        var service = new SceneObject("Hotfix").Add<HotfixService>();
        service.Object.MoveTo(null);
        Client.General.AssetUri = server.Address;
        service.Run(service.StartService(result => runs = result));
        client.Until(() => runs != null);
        return runs == true;
    }
}
