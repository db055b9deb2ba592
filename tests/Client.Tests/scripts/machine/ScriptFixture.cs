using System.Text;

namespace FleetClient.Tests;

/// <summary>Lua machine for one test, with a headless engine.</summary>
internal sealed class ScriptFixture(int quickSteps = 1_000_000) : IDisposable
{
    public TestHost Host { get; } = TestHost.Create();

    public ScriptMachine Machine { get; } = new(quickSteps);

    public void Run(string script) => Machine.Run(Encoding.UTF8.GetBytes(script), "@test.lua");

    /// <summary>Evaluates a Lua expression and returns the result of <c>tostring</c>.</summary>
    public string Evaluate(string expression)
    {
        Run($"answer = {{ tostring({expression}) }}");
        return Machine.GetGlobal<ScriptTable>("answer")!.Get<string>(1)!;
    }

    /// <summary>Runs a script that must fail, and returns the error message.</summary>
    public string GetScriptError(string script) => Assert.Throws<ScriptException>(() => Run(script)).Message;

    public void Dispose()
    {
        Machine.Dispose();
        Host.Dispose();
    }
}
