namespace FleetClient;

/// <summary>The paged view as panels and scripts know it.</summary>
[Scripted]
public sealed class MyPageScrollRectHelper : MyPageScrollRect
{
    public void SetPageCallBack(Action<int>? callback) => m_refreshPageHandler = callback;
}
