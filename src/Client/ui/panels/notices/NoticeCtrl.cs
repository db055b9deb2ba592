using FleetEngine;

namespace FleetClient;

/// <summary>Keeps the announcements that the login has fetched, by their type.</summary>
public sealed class NoticeCtrl : BaseCtrlSingleton<NoticeCtrl>
{
    private ILookup<string?, ClusterNotice>? notices;

    /// <summary>Takes an array of notices over in place of the last one. Without any the notice board closes.</summary>
    public override void SetParm<T1>(T1 t1)
    {
        notices = (t1 as ClusterNotice[])?.ToLookup(static notice => notice.noticeType);
        if (notices is null or { Count: 0 })
        {
            notices = null;
            UIManagerCS.Instance.CloseCS(PanelIdEnum.NoticePanel);
            return;
        }

        var first = notices.First().First();
        EngineLog.Info($"{first.noticeType}:{first.content}");
    }

    /// <summary>The notices of a type in their order; none when there are none.</summary>
    public IReadOnlyList<ClusterNotice>? GetNoticeInfos(string type) =>
        notices?.Contains(type) == true ? [.. notices[type]] : null;
}
