namespace FleetClient;

/// <summary>Counts up from 1, for tests that need numbers of their own.</summary>
public sealed class TestIdManager : BaseManager<TestIdManager>
{
    private int m_id;

    public void Init() => (m_id, m_isInit) = (0, true);

    public int GetId() => ++m_id;

    public void ResetId() => m_id = 0;

    public override void Destroy() => (m_id, m_isInit) = (0, false);
}
