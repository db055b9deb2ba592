namespace FleetClient;

/// <summary>Determines when a component plays automatically.</summary>
[Scripted]
public enum ETriggerType
{
    /// <summary>Plays once, when the component starts.</summary>
    Start = 0,

    /// <summary>Plays each time the component is enabled.</summary>
    Enable = 1,

    /// <summary>Never plays automatically. Used in panels, whose container starts the playback.</summary>
    Command = 2,
}
