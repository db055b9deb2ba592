namespace FleetClient;

/// <summary>
/// Base class for reading data tables from the scripts. The Lua table has the same name as the C# class. Rows aren't
/// cached: each call returns a new object. Null if there is no such row or no scripts are running. Throws if a required
/// number is missing.
/// </summary>
/// <typeparam name="TStorage">The derived class.</typeparam>
/// <typeparam name="TPort">Interface of the Lua table.</typeparam>
public abstract class ScriptStorage<TStorage, TPort> : BaseSingleton<TStorage>
    where TStorage : ScriptStorage<TStorage, TPort>
    where TPort : class
{
    private TPort? port;
    private ScriptMachine? machine;

    /// <summary>The Lua table. Looked up again if it is null or the scripts have been restarted.</summary>
    protected TPort? Port
    {
        get
        {
            if (machine != LuaManager.Instance.MyLuaEnv)
            {
                (port, machine) = (null, LuaManager.Instance.MyLuaEnv);
            }

            return port ??= LuaManager.Instance.GetFromGlobal<TPort>(typeof(TStorage).Name);
        }
    }

    /// <summary>Releases the Lua table, so that it is looked up again after the next login.</summary>
    public override void Destroy() => (port, machine) = (null, null);
}
