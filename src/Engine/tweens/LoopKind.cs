namespace FleetEngine;

public enum LoopKind
{
    /// <summary>Every pass begins at the start again.</summary>
    Restart,

    /// <summary>Every second pass runs backwards.</summary>
    BackAndForth,
}
