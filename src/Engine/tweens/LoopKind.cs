namespace FleetEngine;

public enum LoopKind
{
    /// <summary>Every repetition starts from the beginning.</summary>
    Restart,

    /// <summary>Every second repetition runs backwards.</summary>
    BackAndForth,
}
