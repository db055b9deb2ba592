namespace FleetClient;

/// <summary>A key of script tables that is asked for often: each machine turns it into a Lua text only once.</summary>
internal sealed class ScriptName(string text)
{
    private static int lastNumber = -1;

    public string Text { get; } = text;

    public int Number { get; } = Interlocked.Increment(ref lastNumber);
}
