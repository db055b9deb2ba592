using FleetEngine;

namespace FleetClient;

/// <summary>
/// Test UI for loading a file on devices without a keyboard. Disabled on desktops: hides its object and loads nothing.
/// </summary>
public sealed class LocalTest : Component
{
    protected override void OnCreated() => Owner.Active = false;
}
