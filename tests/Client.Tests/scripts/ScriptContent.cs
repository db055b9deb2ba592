/*
 * Sets up the client services for script tests, lets them add plain or encrypted scripts as assets
 * and start LuaManager on them, and undoes the shared state on disposal.
 */
namespace FleetClient.Tests;

/// <summary>Client services with test scripts as content.</summary>
internal sealed class ScriptContent : IDisposable
{
    public ClientServicesFixture Shell { get; } = new();

    public void Dispose()
    {
        // LuaManager and XmlSetting are singletons, so they are reset before the services go, or
        // the next test would inherit them.
        LuaManager.Instance.Destroy();
        XmlSetting.Instance.encryptLuaFile = false;
        Shell.Dispose();
    }

    /// <summary>
    /// The flag only decides how the bytes are stored. A test with encrypted scripts must also set
    /// encryptLuaFile before Init.
    /// </summary>
    public void Add(bool isEncrypted, params (string Path, string Text)[] scripts) => Shell.AddAssets(
        scripts.Select(script => (
            LuaManager.GetModulePath(script.Path),
            isEncrypted ? ScriptCipher.Encrypt(ClientServicesFixture.Text(script.Text))
                : ClientServicesFixture.Text(script.Text))));

    /// <summary>Starts the scripts with this text as their Main module.</summary>
    public void Start(string mainScript)
    {
        Add(false, ("Main", mainScript));
        LuaManager.Instance.Init();
    }

    public static ScriptTable Global(string name) => LuaManager.Instance.GetFromGlobal<ScriptTable>(name)!;
}
