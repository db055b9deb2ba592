namespace FleetClient.Bench;

/// <summary>Object that scripts call in <see cref="ScriptBenchmark"/>.</summary>
[Scripted]
public sealed class ScriptCounter
{
    public int Value { get; set; }

    public static int Next(int value) => value + 1;

    public int Add(int value) => Value += value;

    public void Name(string name) => Value += name.Length;
}
