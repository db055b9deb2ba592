namespace FleetClient;

/// <summary>Counts up from 1, for tests that need numbers of their own.</summary>
public sealed class TestIdManager : BaseManager<TestIdManager>
{
    private int id;

    public void Init() => (id, m_isInit) = (0, true);

    public int GetId() => ++id;

    public void ResetId() => id = 0;

    public override void Destroy() => (id, m_isInit) = (0, false);
}
