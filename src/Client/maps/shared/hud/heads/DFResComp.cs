using FleetEngine;
using PB;

namespace FleetClient;

/// <summary>Cargo of a fleet, or the progress of the piece that it is loading.</summary>
public sealed class DFResComp
{
    private const int RES_COUNT_MAX = 10;

    /// <summary>Frames between two updates of the progress.</summary>
    private const int Pause = 11;

    private readonly DFleet m_ownerDF;
    private readonly UiRect? m_rootLoading;
    private readonly ImageCus? m_imgLoading;
    private readonly UiRect? m_rootCap;
    private readonly ImageCus?[] m_imgRes = new ImageCus?[RES_COUNT_MAX];

    /// <summary>Server time in seconds at which loading of the current piece started; 0 while nothing is being loaded.</summary>
    private long loadStartTime;

    /// <summary>Server time in seconds at which loading of the current piece ends; 0 while nothing is being loaded.</summary>
    private long loadEndTime;

    public DFResComp(DFleet ownerFleet, UIReference? widgets)
    {
        m_ownerDF = ownerFleet;
        m_rootLoading = widgets.Find<UiRect>("RootLoading");
        m_imgLoading = widgets.Find<ImageCus>("ImgLoad");
        m_rootCap = widgets.Find<UiRect>("RootCap");
        for (var i = 0; i < RES_COUNT_MAX; i++)
        {
            m_imgRes[i] = widgets.Find<ImageCus>($"ImgRes{i}");
        }

        UpdateRes();
    }

    public void Update()
    {
        if (loadEndTime > 0 && Clock.Frame % Pause == 0)
        {
            UpdateLoadingschedule();
        }
    }

    public void UpdateRes()
    {
        if (m_ownerDF.m_dungeonFleet is not { } record)
        {
            return;
        }

        var isLoading = record.status == FleetStatus.UP_RES;
        if (isLoading)
        {
            ShowLoading(record.resources.Find(static resource => resource.status == ResourceStatus.UPLOADING));
        }
        else
        {
            (loadStartTime, loadEndTime) = (0, 0);
            m_imgLoading?.FillAmount = 0f;
            ShowCargo(record);
        }

        m_rootLoading?.Owner.Active = isLoading && record.maxVolume > 0;
        m_rootCap?.Owner.Active = !isLoading && record.maxVolume > 0;
    }

    /// <summary>Updates the progress bar. After the calculated end it stays full until the server sends an update.</summary>
    public void UpdateLoadingschedule()
    {
        var (endTime, remaining) = (loadEndTime, loadEndTime - HeartBeatManager.Instance.ServerTpSec);
        if (remaining >= 0)
        {
            var duration = endTime - loadStartTime;
            m_imgLoading?.FillAmount = duration > 0 ? 1f - (float)remaining / duration : 1f;
            return;
        }

        UpdateRes();
        // UpdateRes may have started the next piece.
        loadEndTime = loadEndTime == endTime ? 0 : loadEndTime;
    }

    private void ShowLoading(DungeonResource? resource)
    {
        if (resource is null)
        {
            return;
        }

        loadStartTime = resource.startTime;
        var endTime = loadStartTime + CSharpCallLuaPort.Instance.GetItemLoadTime(resource.itemId);
        if (endTime != loadEndTime)
        {
            // Set before the update, which may call this method again.
            loadEndTime = endTime;
            UpdateLoadingschedule();
        }
    }

    private void ShowCargo(DungeonFleet record)
    {
        var usedVolume = 0;
        foreach (var resource in record.resources)
        {
            usedVolume += resource.status == ResourceStatus.UPLOADED
                ? CSharpCallLuaPort.Instance.GetItemResVolume(resource.itemId) : 0;
        }

        for (var i = 0; i < RES_COUNT_MAX; i++)
        {
            m_imgRes[i]?.Enabled = i < record.maxVolume;
            m_imgRes[i].ShowGrey(i >= usedVolume);
        }
    }
}
