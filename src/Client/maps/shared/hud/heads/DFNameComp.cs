using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Level, name, portrait and status icon of a fleet.</summary>
public sealed class DFNameComp(DFleet ownerDF, UIReference? widgets)
{
    /// <summary>Value of <see cref="DungeonElement.tab"/> for guards that must be beaten to reach the boss.</summary>
    private const int KeyTab = 1;

    /// <summary>Frame for fleets whose owner has chosen none.</summary>
    private const int PlainFrame = 1;

    /// <summary>Minimum font size as a fraction of the normal size. Longer names are cut off.</summary>
    private const float SmallestName = 0.7f;

    private readonly TextCus? m_textLv = widgets.Need<TextCus>("TextLv");
    private readonly TextCus? m_textName = widgets.Need<TextCus>("TextName");
    private readonly ImageCus? m_imageStatus = widgets.Need<ImageCus>("IconInfo");
    private readonly ImageCus? m_imgKey = widgets.Need<ImageCus>("ImgKeyMonster");
    private readonly FollowPicture m_imgIcon = new(widgets.Need<ImageCus>("ImgPlayerIcon"));
    private readonly FollowPicture m_imgFrame = new(widgets.Need<ImageCus>("ImgPlayerFrame"));

    /// <param name="color">Colour by owner.</param>
    public void Show(Color color)
    {
        SetLevel();
        CheckStatus();
        m_textName?.Color = color;
        var (record, row) = (ownerDF.m_dungeonFleet, ownerDF.BossRow);
        m_imgKey?.Enabled = record?.fleetType == FleetType.NPC && row?.tab == KeyTab;
        switch (record?.fleetType)
        {
            case FleetType.ROLE:
                m_textName?.text = record.roleName;
                m_imgIcon.Show(HeadPortraitsCategory.Instance?.Get(record.icon)?.portraitIcon);
                m_imgFrame.Show(FrameCategory.Instance?.Get(record.frameId)?.frameIcon);
                break;
            case FleetType.NPC:
                m_textName?.text = NameOfGuard(ownerDF);
                m_imgIcon.Show(row?.icon);
                m_imgFrame.Show(FrameCategory.Instance?.Get(PlainFrame)?.frameIcon);
                break;
        }

        FitWidth(m_textName);
    }

    /// <summary>Reduces the font size if the name is too long.</summary>
    private static void FitWidth(TextCus? text)
    {
        if (text is { PreferredWidth: var wanted, UiRect.Width: > 0f and var room } && wanted > room)
        {
            text.FontSize *= MathF.Max(SmallestName, room / wanted);
        }
    }

    /// <summary>Name of a guard: the one sent by the server, otherwise the translated name from the table.</summary>
    internal static string? NameOfGuard(DFleet fleet) =>
        fleet.m_dungeonFleet?.fleetName is { Length: > 0 } name ? name : fleet.BossRow?.name;

    public void SetLevel() => m_textLv?.Write($"{ownerDF.m_dungeonFleet?.level ?? 0}");

    public void CheckStatus() => m_imageStatus?.SwapSpriteByIndex(SignOf(ownerDF.m_fleetStatus));

    public void Destroy()
    {
        m_imgIcon.Destroy();
        m_imgFrame.Destroy();
    }

    /// <summary>Index of the status icon: idle, moving, fighting or loading.</summary>
    internal static int SignOf(FleetStatus status) => status switch
    {
        FleetStatus.MOVE or FleetStatus.NPC_TRACE or FleetStatus.NPC_BACK => 1,
        FleetStatus.FIGHT or FleetStatus.FIGHT_WAIT or FleetStatus.FORTRESS_FIGHT_WAIT => 2,
        FleetStatus.UP_RES => 3,
        _ => 0,
    };
}
