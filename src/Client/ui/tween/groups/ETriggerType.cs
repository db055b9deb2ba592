namespace FleetClient;

/// <summary>Determines when a component plays automatically.</summary>
[Scripted]
public enum ETriggerType
{
    /// <summary>Once, when the component starts.</summary>
    Start = 0,

    /// <summary>Each time the component is enabled.</summary>
    Enable = 1,

    /// <summary>Never automatically. Used in panels, whose container starts the playback.</summary>
    Command = 2,
}
