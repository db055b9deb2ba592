namespace FleetClient;

/// <summary>Frequently used table key. Each virtual machine converts it to a Lua string only once.</summary>
internal sealed class ScriptName(string text)
{
    private static int lastId = -1;

    public string Text { get; } = text;

    public int Number { get; } = Interlocked.Increment(ref lastId);
}
