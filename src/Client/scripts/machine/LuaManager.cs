namespace FleetClient;

/// <summary>
/// Owns the Lua virtual machine: creates it after the login, updates it every frame, and closes it when returning to the
/// login. Main thread only.
/// </summary>
public sealed partial class LuaManager : BaseManager<LuaManager>
{
    private static readonly TimeSpan limitOfStart = TimeSpan.FromSeconds(10);

    private LuaMainInterface? main;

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
        var usual = MyLuaEnv.Budget.Limit;
        MyLuaEnv.Budget.Limit = limitOfStart;
        try
        {
            MyLuaEnv.Run(isForClearUselessRes ? "require 'MainForEditor'"u8 : "require 'Main'"u8, "=chunk");
            main = isForClearUselessRes ? null : GetFromGlobal<LuaMainInterface>("Main");
            main?.Init();
        }
        finally
        {
            MyLuaEnv?.Budget.Limit = usual;
        }
    }

    public override void Update()
    {
        if (m_isInit)
        {
            MyLuaEnv?.Tidy();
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
        main = null;
        m_isInit = false;
        MyLuaEnv?.Dispose();
        MyLuaEnv = null;
    }

    /// <summary>Runs a full garbage collection in Lua. Takes about a millisecond.</summary>
    public void ClearMemory() => MyLuaEnv?.Clear();

    public void OtherInit()
    {
    }

    /// <summary>Calls a function of the main Lua object. An error is logged once and doesn't stop later frames.</summary>
    private void Run(Action<LuaMainInterface> step)
    {
        try
        {
            if (main is { } scripts)
            {
                step(scripts);
            }
        }
        catch (ScriptException error)
        {
            MyLuaEnv?.Complain(error);
        }
    }
}
