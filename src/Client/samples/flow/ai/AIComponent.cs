namespace Orv;

/// <summary>
/// AI of the player's unit in a zone. Once per second, selects the first possible action in its group of table rows and
/// performs it until another one is selected.
/// </summary>
public sealed class AIComponent : Entity, IAwake<int>, IDestroy
{
    /// <summary>Id of the timer for the checks.</summary>
    public long Timer;

    /// <summary>Id of the group of table rows.</summary>
    public int AIConfigId { get; set; }

    /// <summary>Cancels the current action. Null if there is none.</summary>
    public OrvCancellationToken? CancellationToken { get; set; }

    /// <summary>Table row id of the current action; 0 if there is none.</summary>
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
