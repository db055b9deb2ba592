using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Level, name, portrait and status icon of a fleet.</summary>
public sealed class DFNameComp(DFleet ownerFleet, UIReference? widgets)
{
    /// <summary>Value of <see cref="DungeonElement.tab"/> for guards that must be beaten to reach the boss.</summary>
    private const int KeyGuardTab = 1;

    /// <summary>Frame for fleets whose owner has chosen none.</summary>
    private const int DefaultFrameId = 1;

    /// <summary>Minimum font size as a fraction of the normal size. Longer names are cut off.</summary>
    private const float MinNameScale = 0.7f;

    private readonly TextCus? m_textLv = widgets.Find<TextCus>("TextLv");
    private readonly TextCus? m_textName = widgets.Find<TextCus>("TextName");
    private readonly ImageCus? m_imageStatus = widgets.Find<ImageCus>("IconInfo");
    private readonly ImageCus? m_imgKey = widgets.Find<ImageCus>("ImgKeyMonster");
    private readonly NamedSpriteImage m_imgIcon = new(widgets.Find<ImageCus>("ImgPlayerIcon"));
    private readonly NamedSpriteImage m_imgFrame = new(widgets.Find<ImageCus>("ImgPlayerFrame"));

    /// <param name="color">Colour by owner.</param>
    public void Show(Color color)
    {
        SetLevel();
        CheckStatus();
        m_textName?.Color = color;
        var (fleetData, config) = (ownerFleet.m_dungeonFleet, ownerFleet.NpcConfig);
        m_imgKey?.Enabled = fleetData?.fleetType == FleetType.NPC && config?.tab == KeyGuardTab;
        switch (fleetData?.fleetType)
        {
            case FleetType.ROLE:
                m_textName?.text = fleetData.roleName;
                m_imgIcon.ShowIcon(HeadPortraitsCategory.Instance?.Get(fleetData.icon)?.portraitIcon);
                m_imgFrame.ShowIcon(FrameCategory.Instance?.Get(fleetData.frameId)?.frameIcon);
                break;
            case FleetType.NPC:
                m_textName?.text = NameOfGuard(ownerFleet);
                m_imgIcon.ShowIcon(config?.icon);
                m_imgFrame.ShowIcon(FrameCategory.Instance?.Get(DefaultFrameId)?.frameIcon);
                break;
        }

        FitWidth(m_textName);
    }

    /// <summary>Reduces the font size if the name is too long.</summary>
    private static void FitWidth(TextCus? label)
    {
        if (label is { PreferredWidth: var preferred, UiRect.Width: > 0f and var available } && preferred > available)
        {
            label.FontSize *= MathF.Max(MinNameScale, available / preferred);
        }
    }

    /// <summary>Name of a guard: the one sent by the server, otherwise the translated name from the table.</summary>
    internal static string? NameOfGuard(DFleet fleet) =>
        fleet.m_dungeonFleet?.fleetName is { Length: > 0 } name ? name : fleet.NpcConfig?.name;

    public void SetLevel() => m_textLv?.Write($"{ownerFleet.m_dungeonFleet?.level ?? 0}");

    public void CheckStatus() => m_imageStatus?.SwapSpriteByIndex(GetStatusIconIndex(ownerFleet.m_fleetStatus));

    public void Destroy()
    {
        m_imgIcon.Destroy();
        m_imgFrame.Destroy();
    }

    /// <summary>Index of the status icon: idle, moving, fighting or loading.</summary>
    internal static int GetStatusIconIndex(FleetStatus status) => status switch
    {
        FleetStatus.MOVE or FleetStatus.NPC_TRACE or FleetStatus.NPC_BACK => 1,
        FleetStatus.FIGHT or FleetStatus.FIGHT_WAIT or FleetStatus.FORTRESS_FIGHT_WAIT => 2,
        FleetStatus.UP_RES => 3,
        _ => 0,
    };
}
