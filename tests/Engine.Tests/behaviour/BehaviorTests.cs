/*
 * Runs behaviour trees written as JSON assets and compares the order in which their tasks start
 * and end. Start stores a tree asset, starts the engine and attaches the tree to a new object,
 * giving it the list of calls as the variable "told". The nested task Tell finds that list through
 * its tree and adds its text to it. The host is null until a test starts the engine, which is why
 * Dispose allows for null.
 */
namespace FleetEngine.Tests;

/// <summary>Behaviour trees.</summary>
public sealed class BehaviorTests : IDisposable
{
    private readonly PackageFiles files = new();
    private readonly List<string> calls = [];
    private TestHost? host;

    public void Dispose() => host?.Dispose();

    [Fact]
    public void TaskGroupResumesRunningTaskAndRestartsAfterTheEnd()
    {
        var tree = Start("""
            { "SelectorTask": { "Tasks": [
              { "SequenceTask": { "Tasks": [{ "Tell": { "Text": "a" } }, { "Tell": { "Text": "b", "Fails": true } }] } },
              { "InverterTask": { "Task": { "Tell": { "Text": "c" } } } },
              { "Tell": { "Text": "d", "Frames": 2 } },
              { "Tell": { "Text": "never" } },
            ] } }
            """);

        host!.RunFrames(3);
        // The failure of b ends the sequence, and the inverter turns the success of c into a
        // failure, so the selector goes on to d. That runs over frames 1 and 2 and succeeds, so
        // "never" isn't reached. Frame 3 starts again from a.
        Assert.Equal(["a", "b", "c", "d", "d.", "a", "b", "c", "d"], calls);

        tree.Enabled = false;
        host.RunFrames(2);
        // Disabling the tree ends the running d, which records its full stop although it hasn't
        // finished its frames.
        Assert.Equal("d.", calls[^1]);

        calls.Clear();
        (tree.Enabled, tree.RestartWhenComplete) = (true, false);
        host.RunFrames(5);
        // One pass from the beginning, then nothing more in the remaining frames.
        Assert.Equal(["a", "b", "c", "d", "d."], calls);
    }

    [Fact]
    public void BehaviorTreesOfOneAssetShareNoState()
    {
        var firstTree = Start("""{ "Tell": { "Text": "x", "Frames": 3 } }""");
        host!.RunFrames(1);
        var secondTree = new SceneObject("Second").AddComponent<BehaviorTree>();
        // Tell reads the list when it starts, so each tree needs the variable before it runs.
        secondTree.SetVariable("told", calls);
        secondTree.Behavior = firstTree.Behavior;
        host.RunFrames(2);
        // The first tree ends in frame 3. The second, one frame behind, must still be running; a
        // shared frame counter would end it early.
        Assert.Equal(["x", "x", "x."], calls);
    }

    [Fact]
    public void UnknownTasksAreNamedWithTheirLine()
    {
        files.Add("Bad.asset", """
            { "BehaviorAsset": { "Root":
              { "String": {} } } }
            """);
        host = files.StartEngine();
        Assert.Null(ApplicationAssets.Load<BehaviorAsset>("Bad"));
        host.ExpectError("line 2: unknown BehaviorTask 'String'");
    }

    [Fact]
    public void TaskGroupSkipsUnknownTasks()
    {
        Start("""
            { "SequenceTask": { "Tasks": [
              { "Tell": { "Text": "a" } }, { "InverterTask": { "Task": { "Warp": {} } } }, { "Tell": { "Text": "b" } },
            ] } }
            """);
        host!.RunFrames(1);
        host.ExpectError("unknown BehaviorTask 'Warp'");
        // The inverter is left without a usable task. It must not fail the sequence, or b wouldn't
        // run.
        Assert.Equal(["a", "b"], calls);
    }

    private BehaviorTree Start(string root)
    {
        files.Add("Tree.asset", $$"""{ "BehaviorAsset": { "Root": {{root}} } }""");
        host = files.StartEngine();
        var tree = new SceneObject("Ship").AddComponent<BehaviorTree>();
        tree.SetVariable("told", calls);
        tree.Behavior = ApplicationAssets.Load<BehaviorAsset>("Tree");
        return tree;
    }

    /// <summary>Records its start and, if it runs for several frames, its end (with a full stop).</summary>
    public sealed class Tell : BehaviorTask
    {
        private int elapsedFrames;

        public string Text { get; set; } = "";

        public int Frames { get; set; }

        public bool Fails { get; set; }

        private List<string> Calls => Tree.GetVariable<List<string>>("told")!;

        protected override void OnStart()
        {
            // Without the reset, a task run again would end in its first frame: d would count to 3
            // instead of 1.
            elapsedFrames = 0;
            Calls.Add(Text);
        }

        /// <summary>
        /// Frames of 0 or 1 end in the first update. With 2, the first update returns Running and
        /// the second gives the result.
        /// </summary>
        protected override BehaviorResult OnUpdate() =>
            ++elapsedFrames < Frames ? BehaviorResult.Running
            : Fails ? BehaviorResult.Failure
            : BehaviorResult.Success;

        protected override void OnEnd()
        {
            if (Frames > 1)
            {
                Calls.Add(Text + ".");
            }
        }
    }
}
