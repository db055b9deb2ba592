using FleetEngine;

namespace FleetClient;

/// <summary>Stores the notices fetched during the login, grouped by type.</summary>
public sealed class NoticeCtrl : BaseCtrlSingleton<NoticeCtrl>
{
    private ILookup<string?, ClusterNotice>? notices;

    /// <summary>Replaces the notices by a new array. Closes the notice board if there are none.</summary>
    public override void SetParm<T1>(T1 t1)
    {
        notices = (t1 as ClusterNotice[])?.ToLookup(static notice => notice.noticeType);
        if (notices is null or { Count: 0 })
        {
            notices = null;
            UIManagerCS.Instance.CloseCS(PanelIdEnum.NoticePanel);
            return;
        }

        var firstNotice = notices.First().First();
        EngineLog.Info($"{firstNotice.noticeType}:{firstNotice.content}");
    }

    /// <summary>Returns the notices of a type in their original order, or null if there are none.</summary>
    public IReadOnlyList<ClusterNotice>? GetNoticeInfos(string type) =>
        notices?.Contains(type) == true ? [.. notices[type]] : null;
}
