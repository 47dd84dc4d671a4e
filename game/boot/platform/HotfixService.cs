/*
 * Downloads a package of Lua scripts, checks and decrypts each chunk, and runs the module named
 * main in a MoonSharp sandbox. StartService asks the server for the address, downloads the package
 * and hands its bytes to Start, which opens, verifies, decrypts and runs it in that order. The
 * decrypted sources lie in the static luaBytes, from which the scripts' own require loads modules.
 * A package that fails a check leaves the earlier sources and environment as they were.
 */
using System.Security.Cryptography;
using System.Text;
using MoonSharp.Interpreter;
using Tarnesk.AssetBundleManager;

namespace Tarnesk.Vost;

/// <summary>
/// Fetches a package of scripts and runs it, if the publisher has signed every part. Scripts run in a sandbox that reaches
/// neither files nor the system. Nothing starts this service yet.
/// </summary>
public class HotfixService : SingletonComponent<HotfixService>
{
    const string Entry = "main";
    /// <summary>
    /// An RSA signature is as long as its key, so 128 bytes call for a publisher's key of 1024
    /// bits.
    /// </summary>
    const int SignatureBytes = 128, TimeOutSeconds = 30, RetryCount = 3;

    static readonly Dictionary<string, byte[]> luaBytes = [];

    /// <summary>Of the last start that went well.</summary>
    public static Script SharedLuaEnv { get; private set; }

    static Configs.General General => ConfigService.Instance.General;
    static CipherKeys.Pair Cipher => CipherKeys.Of("Hotfix");

    /// <summary>The callback gets true when the scripts run.</summary>
    public IEnumerator StartService(Action<bool> onComplete)
    {
        // The callbacks below fill these locals. An empty address skips the download, bytes stays
        // null, and the caller is told false without Start being called.
        string urlPart = null;
        yield return RequestHotfixPackageUrl((_, part) => urlPart = part);
        byte[] bytes = null;
        if (!string.IsNullOrEmpty(urlPart)) yield return DownloadHotfixPackage(urlPart, (_, package) => bytes = package);
        onComplete?.Invoke(bytes != null && Start(bytes));
    }

    static bool Start(byte[] package)
    {
        if (AssetBundle.Open("hotfix", new MemoryStream(package)) is not { } bundle) return Failed("DownloadHotfixPackage Failed");
        // A chunk's name is its file name without folder and extension: "scripts/main.bytes"
        // becomes "main". A list is used and not a dictionary, so that two chunks of one name
        // survive until DecryptPackage can refuse them.
        var chunks = bundle.Paths.Select(path => KeyValuePair.Create(Path.GetFileNameWithoutExtension(path), bundle.Load<byte[]>(path))).ToList();
        if (!VerifyPackage(chunks, CipherKeys.Of("HotfixPublic").Key)) return Failed("VerifyPackage Failed");
        if (!DecryptPackage(chunks, Cipher.Key, Cipher.Iv)) return Failed("DecryptPackage Failed");
        // Reached only after both checks, so a rejected package does not take away the environment
        // already in use.
        Dispose();
        SharedLuaEnv = CreateEnvironment();
        SharedLuaEnv.DoString($" require '{Entry}' ", codeFriendlyName: "chunk");
        Log.Info("the hotfix scripts run");
        return true;
    }

    static bool Failed(string why)
    {
        Log.Warning(why);
        return false;
    }

    // Modules come from the package and from nowhere else.
    static Script CreateEnvironment()
    {
        // This preset brings no require or other loading functions, which is why one is put in
        // below.
        var script = new Script(CoreModules.Preset_HardSandbox);
        var modules = new Dictionary<string, DynValue>();
        script.Options.DebugPrint = text => Log.Info("script: " + text);
        script.Globals["require"] = (Func<string, DynValue>)(name =>
        {
            // A module runs once in each environment, and later calls get the stored result. main
            // itself is started through require, so it is stored here too.
            if (modules.TryGetValue(name, out var module)) return module;
            if (!luaBytes.TryGetValue(name, out var source)) throw new ScriptRuntimeException($"module '{name}' not found");
            // One that asks for itself gets a truth, as usual.
            modules[name] = DynValue.True;
            // If main asks for a module that asks for main again, the inner call finds the value
            // stored above and returns, instead of running main without end.
            var result = script.DoString(Encoding.UTF8.GetString(source), codeFriendlyName: name);
            return modules[name] = result.IsNil() || result.IsVoid() ? DynValue.True : result;
        });
        return script;
    }

    public static void Dispose() => SharedLuaEnv = null;

    /// <summary>Asks the game server where the package of this version lies.</summary>
    public IEnumerator RequestHotfixPackageUrl(Action<bool, string> onComplete)
    {
        IntentManager.GetDeviceId();
        IntentManager.GetPackageName();
        // One envelope both packs the question and opens the answer, so the same instance has to
        // serve both.
        var envelope = new Envelope();
        string urlPart = "";
        var request = new HttpWebRequest().PostBytes(PathHelper.Combine(General.ApiUri, PathHelper.GetPlatformName(), "l"), envelope.Ask(new()
        {
            ["client_version"] = General.GetClientVersionString(),
            ["device_id"] = General.IsDebugLogin ? Helpers.DeviceHelper.DeviceUniqueIdentifier : IntentManager.DeviceId,
        }), null, (_, response) => urlPart = Json.Deserialize(envelope.Open(response.text))?.dictionary?.GetValue("l_str", "") ?? "",
            (_, response) => Log.Info("onError " + response?.error)).Request();
        while (!request.isDone) yield return null;
        // The text is still empty after a failed request, an answer that cannot be parsed or one
        // without "l_str"; all of these end here as no package.
        if (urlPart == "") Log.Warning("there is no hotfix package");
        onComplete(urlPart != "", urlPart);
    }

    public IEnumerator DownloadHotfixPackage(string urlPart, Action<bool, byte[]> onComplete)
    {
        yield return Wait.Until(() => DownloadCache.Default.IsReady);
        bool isDone = false;
        // All three callbacks of the request end here, so the loop below stops on failure as well.
        // Null bytes stand for a failed download.
        void Finish(byte[] bytes)
        {
            isDone = true;
            onComplete(bytes != null, bytes);
        }
        // The using disposes the request when the coroutine ends, so the loop at the end has to
        // hold the coroutine until Finish has run.
        using var request = new WWWRequest(this);
        request.Request(PathHelper.Combine(General.AssetUri, "hppackage", General.Version, urlPart), www => Finish(www.Bytes), _ => Finish(null), TimeOutSeconds, null, _ => Finish(null), RetryCount);
        while (!isDone) yield return null;
    }

    /// <summary>Each chunk begins with the publisher's signature of the rest.</summary>
    public static bool VerifyPackage(IReadOnlyCollection<KeyValuePair<string, byte[]>> textAssets, string publicKey)
    {
        using var publisher = new RSACryptoServiceProvider();
        try { publisher.ImportCspBlob(Convert.FromBase64String(publicKey)); }
        catch (Exception error) when (error is FormatException or CryptographicException) { return Failed("the publisher's key is missing or no key"); }
        // The length is checked before slicing, and a chunk with a signature but no content is
        // refused. Of 300 bytes, the first 128 are the signature and the other 172 are what it
        // must match. Those are still encrypted, so this check comes before decryption.
        foreach (var (name, bytes) in textAssets)
            if (bytes.Length <= SignatureBytes || !publisher.VerifyData(bytes[SignatureBytes..], bytes[..SignatureBytes], HashAlgorithmName.SHA1, RSASignaturePadding.Pkcs1))
                return Failed($"{name} has invalid signature!");
        // A package without main, and so an empty one too, fails even if its signatures are all
        // valid.
        return textAssets.Any(chunk => chunk.Key == Entry);
    }

    /// <summary>Keeps the scripts of the last package until all of the new one can be read.</summary>
    public static bool DecryptPackage(IReadOnlyCollection<KeyValuePair<string, byte[]>> textAssets, string key, string iv)
    {
        var plain = new Dictionary<string, byte[]>();
        foreach (var (name, bytes) in textAssets)
        {
            // A failed decryption is swallowed here because it leaves no entry, and the next check
            // treats a missing entry and an empty script alike.
            try { plain[name] = EncryptHelper.Decrypt(bytes[SignatureBytes..], key, iv); }
            catch (CryptographicException) { }
            if (plain.GetValueOrDefault(name) is not { Length: > 0 }) return Failed($"{name} Decrypt Fail");
        }
        // Two chunks of one name are a fault of the package.
        if (plain.Count < textAssets.Count) return false;
        // The dictionary is refilled in place, since the require of an environment reads this same
        // object at each call.
        luaBytes.Clear();
        foreach (var (name, bytes) in plain) luaBytes[name] = bytes;
        return true;
    }
}
