namespace FleetClient;

/// <summary>
/// An interface that scripts implement by a table: each operation is the table's function of the same name, called with
/// the table itself first. <see cref="LuaManager.GetFromGlobal"/> gives the table of the machine that runs now. An
/// error in the script leaves the call as a <see cref="ScriptException"/>.
/// </summary>
[AttributeUsage(AttributeTargets.Interface)]
public sealed class ScriptPortAttribute : Attribute;
