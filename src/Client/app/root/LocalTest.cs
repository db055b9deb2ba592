using FleetEngine;

namespace FleetClient;

/// <summary>
/// The corner of a test screen where devices without a keyboard could be told to load a file. A computer has better
/// ways, so it hides its object, and never loads what somebody has typed.
/// </summary>
public sealed class LocalTest : Component
{
    protected override void OnCreated() => Owner.Active = false;
}
