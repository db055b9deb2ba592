using FleetEngine;

namespace FleetClient;

/// <summary>
/// Owns the Lua virtual machine: creates it after the login, updates it every frame, and closes it when returning to the
/// login. Loads modules only from the content bundles. Main thread only.
/// </summary>
public sealed class LuaManager : BaseManager<LuaManager>
{
    private const string LoadPathFormat = "Assets/Res/Lua/{0}.lua.txt";
    private const string ModulePrefix = "Module/";

    private static readonly TimeSpan startupTimeLimit = TimeSpan.FromSeconds(10);

    private LuaMainInterface? mainScript;

    /// <summary>The game server's login reply, stored until the scripts request it.</summary>
    public NetMsg? LoginNetMsg { get; set; }

    internal ScriptMachine? MyLuaEnv { get; private set; }

    /// <summary>Starts the scripts. Does nothing if they are already running.</summary>
    /// <param name="isForClearUselessRes">True to run the module for developer tools, which has no main object.</param>
    /// <exception cref="ScriptException">The entry module failed. Everything it defined before the error remains.</exception>
    public void Init(bool isForClearUselessRes = false)
    {
        if (m_isInit)
        {
            return;
        }

        MyLuaEnv = new ScriptMachine { Read = CustomLoader };
        if (!isForClearUselessRes)
        {
            AddModules(MyLuaEnv);
        }

        m_isInit = true;
        var defaultLimit = MyLuaEnv.Budget.Limit;
        MyLuaEnv.Budget.Limit = startupTimeLimit;
        try
        {
            MyLuaEnv.Run(isForClearUselessRes ? "require 'MainForEditor'"u8 : "require 'Main'"u8, "=chunk");
            mainScript = isForClearUselessRes ? null : GetFromGlobal<LuaMainInterface>("Main");
            mainScript?.Init();
        }
        finally
        {
            MyLuaEnv?.Budget.Limit = defaultLimit;
        }
    }

    public override void Update()
    {
        if (m_isInit)
        {
            MyLuaEnv?.ReleaseUnused();
            Run(static scripts => scripts.Update());
        }
    }

    public override void LateUpdate() => Run(static scripts => scripts.LateUpdate());

    public override void Destroy()
    {
        if (!m_isInit)
        {
            return;
        }

        Run(static scripts => scripts.Destroy());
        mainScript = null;
        m_isInit = false;
        MyLuaEnv?.Dispose();
        MyLuaEnv = null;
    }

    /// <summary>Runs a full garbage collection in Lua. Takes about a millisecond.</summary>
    public void ClearMemory() => MyLuaEnv?.Clear();

    public void OtherInit()
    {
    }

    /// <summary>
    /// Returns a global Lua value, usually as a <see cref="ScriptPortAttribute"/> interface. Null if it doesn't exist or
    /// no scripts are running.
    /// </summary>
    public T? GetFromGlobal<T>(string name) where T : class => m_isInit ? MyLuaEnv?.GetGlobal<T>(name) : null;

    /// <summary>Creates an empty Lua table. Null while no scripts are running.</summary>
    public ScriptTable? GetNewTable() => MyLuaEnv?.CreateTable();

    /// <summary>
    /// Returns a function of a global table. Null if the table has no such function or no scripts are running.
    /// </summary>
    /// <exception cref="ScriptException">The table doesn't exist.</exception>
    public ScriptFunction? GetFunction(string tableName, string functionName)
    {
        if (!m_isInit)
        {
            return null;
        }

        var table = GetFromGlobal<ScriptTable>(tableName) ?? throw new ScriptException($"There is no '{tableName}'.");
        return table.Get<ScriptFunction>(functionName);
    }

    /// <summary>
    /// Calls a function of a global table. Does nothing if the function doesn't exist or no scripts are running.
    /// </summary>
    /// <exception cref="ScriptException">The table doesn't exist, or the function failed.</exception>
    public void CallLuaFun(string tableName, string functionName, params ReadOnlySpan<object?> arguments) =>
        GetFunction(tableName, functionName)?.Call(arguments);

    /// <summary>Like <see cref="CallLuaFun"/>, but returns all results. Null if nothing was called.</summary>
    public object?[]? GetValueByCallLuaFun(string tableName, string functionName) => GetFunction(tableName, functionName)?.Call();

    /// <summary>Returns the content path of a Lua module from its "require" path.</summary>
    internal static string GetModulePath(string module) => string.Format(LoadPathFormat, module);

    private static void AddModules(ScriptMachine machine)
    {
        machine.AddModule("rapidjson", nameof(RapidJson));
        machine.AddModule("pb", nameof(ProtoBuffers));
    }

    /// <summary>Calls a function of the main Lua object. An error is logged once and doesn't stop later frames.</summary>
    private void Run(Action<LuaMainInterface> callScript)
    {
        try
        {
            if (mainScript is { } scripts)
            {
                callScript(scripts);
            }
        }
        catch (ScriptException error)
        {
            MyLuaEnv?.LogOnce(error);
        }
    }

    /// <summary>
    /// Returns the source of a module by its "require" path. If there is none, the text is null and the name contains the
    /// reason.
    /// </summary>
    private (byte[]? Text, string Name) CustomLoader(string modulePath)
    {
        if (modulePath is "lpeg" or "ffi")
        {
            return (null, "this client doesn't include it");
        }

        InitFileModule(modulePath);
        var assetPath = GetModulePath(modulePath);
        var handle = ResManager.Instance.LoadLuaAsset(assetPath, typeof(TextAsset));
        var text = (handle?.asset as TextAsset)?.Bytes;
        handle?.Release();
        return text is null ? (null, $"there is no {assetPath}")
            : (XmlSetting.Instance.encryptLuaFile ? ScriptCipher.Decrypt([.. text]) : text, $"{modulePath}.lua");
    }

    /// <summary>Creates a global table for the area of a module: "Module/Bag/Main" needs the table "Bag".</summary>
    private void InitFileModule(string modulePath)
    {
        var parts = modulePath.Split('/');
        if (modulePath.StartsWith(ModulePrefix, StringComparison.Ordinal) && parts.Length > 1)
        {
            MyLuaEnv?.EnsureTable(parts[1]);
        }
    }
}
