namespace FleetClient;

/// <summary>
/// Owns the one machine that runs the scripts: begins it after the login, runs it every frame, ends it on the way back
/// to the login. Main thread.
/// </summary>
public sealed partial class LuaManager : BaseManager<LuaManager>
{
    private static readonly TimeSpan limitOfStart = TimeSpan.FromSeconds(10);

    private LuaMainInterface? main;

    /// <summary>The game server's reply to the login, kept for the scripts.</summary>
    public NetMsg? LoginNetMsg { get; set; }

    internal ScriptMachine? MyLuaEnv { get; private set; }

    /// <summary>Starts the scripts, unless they run already.</summary>
    /// <param name="isForClearUselessRes">Runs the module of developers' tools, which has no main object.</param>
    /// <exception cref="ScriptException">The entry module failed; what it defined until then stays.</exception>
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

    /// <summary>Lets go of what either side has dropped. Takes about a millisecond.</summary>
    public void ClearMemory() => MyLuaEnv?.Clear();

    /// <summary>Nothing is left to do here; scripts' tools still call it.</summary>
    public void OtherInit()
    {
    }

    /// <summary>An error in one frame is told once and doesn't keep the scripts from the next.</summary>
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
