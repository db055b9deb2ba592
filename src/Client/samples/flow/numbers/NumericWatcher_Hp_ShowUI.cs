using Orv.EventType;

namespace Orv;

/// <summary>Placeholder for a health display of the sample game.</summary>
[NumericWatcher((int)NumericType.Hp)]
public sealed class NumericWatcher_Hp_ShowUI : INumericWatcher
{
    public void Run(NumbericChange args)
    {
    }
}
