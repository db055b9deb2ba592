namespace FleetClient;

/// <summary>Paged scroll view for panels and scripts.</summary>
[Scripted]
public sealed class MyPageScrollRectHelper : MyPageScrollRect
{
    public void SetPageCallBack(Action<int>? callback) => m_refreshPageHandler = callback;
}
