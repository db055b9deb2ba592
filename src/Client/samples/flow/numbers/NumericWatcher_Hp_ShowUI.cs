using Orv.EventType;

namespace Orv;

/// <summary>Where the sample game would show how whole a unit is.</summary>
[NumericWatcher((int)NumericType.Hp)]
public sealed class NumericWatcher_Hp_ShowUI : INumericWatcher
{
    public void Run(NumbericChange args)
    {
    }
}
