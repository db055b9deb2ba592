namespace FleetClient;

/// <summary>Marks how far the start has come, for a statistics service. None is connected, so nothing is recorded.</summary>
public sealed class StatisticsManager : BaseManager<StatisticsManager>
{
    public void Init() => m_isInit = true;

    public override void Destroy() => m_isInit = false;

    public void Record(StatisticsStepEnum stepEnum, int subStep, string msg) => Record((int)stepEnum, subStep, msg);

    public void Record(int step, int subStep, string msg)
    {
    }
}
