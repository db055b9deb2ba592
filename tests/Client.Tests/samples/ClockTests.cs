using FleetClient.Tests.Framework;
using Orv;

namespace FleetClient.Tests.Samples;

/// <summary>Timers based on rendered frames, and cooldowns based on logic frames.</summary>
public sealed class ClockTests : System.IDisposable
{
    private const int Noting = 9003;
    private const long Ship = 7;

    private static readonly List<string> heard = [];

    private readonly TestHost host = TestHost.Create();
    private readonly TestFramework framework;

    public ClockTests()
    {
        heard.Clear();
        framework = new TestFramework(typeof(ClockTests), host).WithServices();
    }

    public void Dispose() => framework.Dispose();

    [Fact]
    public void TimerClockCountsWholeMillisecondsWhileATimerWaits()
    {
        var timers = framework.Scene.AddComponent<XTimerComponent>();
        timers.NewFrameTimer(Noting, "frame");
        Draw(10);
        Assert.Equal((0, 0), (heard.Count, timers.currentMs));

        Note(timers.WaitAsync(1000)).Coroutine();
        Draw(62);
        Assert.Equal(62, heard.Count);
        Draw(1);
        Assert.Equal(["frame", "True"], heard[62..]);
        Draw(5);
        Assert.Equal((64, 63 * 16), (heard.Count, timers.currentMs));

        var token = new OrvCancellationToken();
        Note(timers.WaitAsync(50, token)).Coroutine();
        token.Cancel(true);
        Assert.Equal("False", heard[^1]);
        Assert.Equal(0, timers.NewRepeatedTimer(99, Noting, null));
        framework.ExpectError("time too small: 99");
    }

    [Fact]
    public void RepeatedTimerCountsFromItsLastRun()
    {
        var timers = framework.Scene.AddComponent<XTimerComponent>();
        var id = timers.NewRepeatedTimer(100, Noting, "tick");
        Draw(13);
        Assert.Single(heard);
        Draw(1);
        Assert.Equal(2, heard.Count);
        var record = timers.GetChild<XTimerAction>(id)!;
        Assert.Equal((XTimerClass.RepeatedTimer, 100, "tick"), (record.XTimerClass, record.Time, record.Object));
        Assert.IsType<NotingTimer>(timers.XTimerActions[record.Type]);
        timers.Remove(ref id);
        Assert.Equal((XTimerClass.None, null), (record.XTimerClass, record.Object));
        var frame = timers.NewFrameTimer(Noting, "removed");
        timers.Remove(frame);
        timers.NewOnceTimer(10_000, Noting, null);
        Draw(20);
        Assert.Equal((2, 0), (heard.Count, id));
    }

    [Fact]
    public void CooldownEndsInItsTargetFrame()
    {
        var cooldowns = framework.Scene.AddComponent<CDComponent>();
        var count = framework.Scene.GetComponent<StateFrameComponent>()!;
        count.CurrentFrame = 100;
        var laser = cooldowns.AddCDData(Ship, "laser", 1000, static info => heard.Add($"{info.Name} {info.Result}"))!;
        Assert.True(cooldowns.GetCDResult(Ship, "laser"));
        cooldowns.TriggerCD(Ship, "laser");
        Step(from: 101, until: 130);
        Assert.Equal((false, 1000 - 30 * 33), (laser.Result, laser.RemainCDLength));
        Step(from: 131, until: 131);
        Assert.Equal(["laser True"], heard);

        cooldowns.TriggerCD(Ship, "laser", 500);
        cooldowns.AddCD(Ship, "laser", 100);
        Assert.Equal((100u + 16 + 4, 600), (laser.TargetTriggerCDFrame, laser.RemainCDLength));
        cooldowns.ReduceCD(Ship, "laser", 1_000_000);
        Assert.Equal(0u, laser.TargetTriggerCDFrame);
        Step(from: 101, until: 101);
        Assert.True(laser.Result);
        cooldowns.SetCD(Ship, "shield", 3000, 33);
        Assert.False(cooldowns.GetCDResult(Ship, "shield"));
        cooldowns.ResetCD(Ship, "shield");
        Assert.True(cooldowns.GetCDResult(Ship, "shield"));

        void Step(uint from, uint until)
        {
            for (; from <= until; from++)
            {
                cooldowns.FixedUpdate(from);
            }
        }
    }

    [Fact]
    public void CooldownCallbacksMayAddAndRemoveCooldowns()
    {
        var cooldowns = framework.Scene.AddComponent<CDComponent>();
        foreach (var name in new[] { "a", "b", "c" })
        {
            cooldowns.AddCDData(Ship, name, 0, info =>
            {
                heard.Add(info.Name);
                cooldowns.RemoveCDData(Ship, "b");
                cooldowns.AddCDData(Ship + heard.Count, "new", 0);
            });
            cooldowns.TriggerCD(Ship, name);
        }

        cooldowns.FixedUpdate(1);
        Assert.Equal(["a", "c"], heard);

        Assert.Null(cooldowns.AddCDData(Ship, "a", 5));
        framework.ExpectError("已注册id为：7，Name为：a的CD信息");
        Action<long, string>[] all =
        [
            (id, name) => cooldowns.TriggerCD(id, name), (id, name) => cooldowns.AddCD(id, name, 1),
            (id, name) => cooldowns.ReduceCD(id, name, 1), cooldowns.ResetCD,
            (id, name) => Assert.False(cooldowns.GetCDResult(id, name)),
        ];
        foreach (var operation in all)
        {
            operation(Ship, "unknown");
            framework.ExpectError("尚未注册id为：7，Name为：unknown的CD信息");
        }
    }

    private static async OrvTask Note(OrvTask<bool> wait) => heard.Add($"{await wait}");

    private void Draw(int frames)
    {
        for (; frames > 0; frames--)
        {
            host.RunFrames(1, 1.0 / 60.0);
            framework.Frame();
        }
    }

    [Timer(Noting)]
    private sealed class NotingTimer : ATimer<string>
    {
        protected override void Run(string? text) => heard.Add(text ?? "none");
    }
}
