namespace FleetClient;

/// <summary>
/// A reader of a table that the scripts own, under its own name among their globals. It keeps no rows: each call asks
/// the scripts and gives a new record, null when there is none or no scripts run. A row that lacks a number fails.
/// </summary>
/// <typeparam name="TStorage">The reader itself.</typeparam>
/// <typeparam name="TPort">What it asks the scripts' table.</typeparam>
public abstract class ScriptStorage<TStorage, TPort> : BaseSingleton<TStorage>
    where TStorage : ScriptStorage<TStorage, TPort>
    where TPort : class
{
    private TPort? port;
    private ScriptMachine? machine;

    /// <summary>The scripts' table; asked for again while there is none, and when other scripts run.</summary>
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

    /// <summary>Forgets the scripts' table, so that those of the next login are asked.</summary>
    public override void Destroy() => (port, machine) = (null, null);
}
