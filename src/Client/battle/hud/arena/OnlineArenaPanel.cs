using CustomUI;

namespace FleetClient;

/// <summary>The opponent in the arena, and signs to each other.</summary>
public sealed class OnlineArenaPanel(UIReference? uiref)
{
    private readonly UIReference? uiref = uiref;

    public void Destroy()
    {
    }
}
