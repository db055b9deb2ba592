/*
 * Passes the manager's Init, Update and Destroy on to one touch agent, whose Update does nothing
 * until Init has run.
 */
namespace FleetClient;

/// <summary>Touch input on a dungeon's map.</summary>
public sealed class DungeonOperManager : BaseManager<DungeonOperManager>
{
    private readonly DungeonOptAgent touchInput = new();

    public void Init()
    {
        touchInput.Init();
        m_isInit = true;
    }

    public override void Update() => touchInput.Update();

    public override void Destroy()
    {
        touchInput.Destroy();
        m_isInit = false;
    }
}
