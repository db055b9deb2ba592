using System.Text;

namespace FleetClient.Tests;

/// <summary>A machine of its own for one test, on a headless engine.</summary>
internal sealed class ScriptFixture(int quickSteps = 1_000_000) : IDisposable
{
    public TestHost Host { get; } = TestHost.Create();

    public ScriptMachine Machine { get; } = new(quickSteps);

    public void Run(string text) => Machine.Run(Encoding.UTF8.GetBytes(text), "@test.lua");

    /// <summary>What an expression is, as a text of Lua's.</summary>
    public string Ask(string expression)
    {
        Run($"answer = {{ tostring({expression}) }}");
        return Machine.GetGlobal<ScriptTable>("answer")!.Get<string>(1)!;
    }

    /// <summary>The message with which a script fails.</summary>
    public string Fail(string text) => Assert.Throws<ScriptException>(() => Run(text)).Message;

    public void Dispose()
    {
        Machine.Dispose();
        Host.Dispose();
    }
}
