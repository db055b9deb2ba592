namespace FleetEngine;

/// <summary>One object touching one collider of something else, for as long as it lasts.</summary>
internal sealed class Touch
{
    public SceneObject Receiver { get; set; } = null!;

    public bool IsTrigger { get; set; }

    /// <summary>Names the other collider, for triggers too.</summary>
    public Collision Collision { get; } = new();

    /// <summary>The entered callback has been made.</summary>
    public bool IsKnown { get; set; }

    /// <summary>The two were found touching in this step.</summary>
    public bool IsSeen { get; set; }
}
