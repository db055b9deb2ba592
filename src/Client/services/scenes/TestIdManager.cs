namespace FleetClient;

/// <summary>Sequential ids for tests, starting at 1.</summary>
public sealed class TestIdManager : BaseManager<TestIdManager>
{
    private int id;

    public void Init() => (id, m_isInit) = (0, true);

    public int GetId() => ++id;

    public void ResetId() => id = 0;

    public override void Destroy() => (id, m_isInit) = (0, false);
}
