namespace Orv;

/// <summary>
/// Lets the player's unit of a zone act by itself: once a second the first row of its group that fits decides what is
/// done, until another one does.
/// </summary>
public sealed class AIComponent : Entity, IAwake<int>, IDestroy
{
    /// <summary>The timer of the checks.</summary>
    public long Timer;

    /// <summary>The group of rows.</summary>
    public int AIConfigId { get; set; }

    /// <summary>Ends what is being done.</summary>
    public OrvCancellationToken? CancellationToken { get; set; }

    /// <summary>The row that decided last; 0 when there was none.</summary>
    public int Current { get; set; }
}

public sealed class AIComponentAwakeSystem : AwakeSystem<AIComponent, int>
{
    private const int Interval = 1000;

    protected override void Awake(AIComponent self, int aiConfigId)
    {
        self.AIConfigId = aiConfigId;
        self.Timer = TimerComponent.Instance!.NewRepeatedTimer(Interval, TimerType.AITimer, self);
    }
}

public sealed class AIComponentDestroySystem : DestroySystem<AIComponent>
{
    protected override void Destroy(AIComponent self)
    {
        TimerComponent.Instance?.Remove(ref self.Timer);
        self.Cancel();
    }
}

[Timer(TimerType.AITimer)]
public sealed class AITimer : ATimer<AIComponent>
{
    protected override void Run(AIComponent? t)
    {
        try
        {
            t!.Check();
        }
        catch (Exception exception)
        {
            Log.Error($"ai timer error: {t?.Id}\n{exception}");
        }
    }
}
