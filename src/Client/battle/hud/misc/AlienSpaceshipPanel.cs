
namespace FleetClient;

/// <summary>The stars won against a strange ship.</summary>
public sealed class AlienSpaceshipPanel(UIReference? uiref)
{
    private readonly UIReference? uiref = uiref;

    public void ShowAlienSpaceship() => uiref?.Owner.Active = true;

    public void Destroy()
    {
    }
}
