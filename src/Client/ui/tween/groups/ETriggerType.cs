namespace FleetClient;

/// <summary>When a play-able component plays by itself.</summary>
[Scripted]
public enum ETriggerType
{
    /// <summary>Once, when it starts.</summary>
    Start = 0,

    /// <summary>Whenever it is enabled.</summary>
    Enable = 1,

    /// <summary>Only when told to; for panels, whose container plays them.</summary>
    Command = 2,
}
