namespace FleetClient;

/// <summary>Records the startup progress for a statistics service. Does nothing, because no service is connected.</summary>
public sealed class StatisticsManager : BaseManager<StatisticsManager>
{
    public void Init() => m_isInit = true;

    public override void Destroy() => m_isInit = false;

    public void Record(StatisticsStepEnum stepEnum, int subStep, string msg) => Record((int)stepEnum, subStep, msg);

    public void Record(int step, int subStep, string msg)
    {
    }
}
