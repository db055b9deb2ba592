namespace FleetClient;

/// <summary>Touch input on a dungeon's map.</summary>
public sealed class DungeonOperManager : BaseManager<DungeonOperManager>
{
    private readonly DungeonOptAgent agent = new();

    public void Init()
    {
        agent.Init();
        m_isInit = true;
    }

    public override void Update() => agent.Update();

    public override void Destroy()
    {
        agent.Destroy();
        m_isInit = false;
    }
}
