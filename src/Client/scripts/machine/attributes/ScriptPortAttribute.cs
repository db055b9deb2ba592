namespace FleetClient;

/// <summary>
/// Marks an interface that is implemented by a Lua table. Each method calls the table's function of the same name, with
/// the table as the first argument. Use <see cref="LuaManager.GetFromGlobal"/> to get an instance. Errors in the script
/// are thrown as <see cref="ScriptException"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class ScriptPortAttribute : Attribute;
