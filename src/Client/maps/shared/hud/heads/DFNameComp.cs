using FleetEngine;
using Orv.Config;
using PB;

namespace FleetClient;

/// <summary>Who a fleet is: its level, name and picture, and a sign for what it does.</summary>
public sealed class DFNameComp(DFleet ownerDF, UIReference? widgets)
{
    /// <summary>Marks the rows of guards that keep the way to the boss.</summary>
    private const int KeyTab = 1;

    /// <summary>The frame of all that no player has chosen one for.</summary>
    private const int PlainFrame = 1;

    /// <summary>As a share of the usual size. Of what is longer still, the first words are seen.</summary>
    private const float SmallestName = 0.7f;

    private readonly TextCus? m_textLv = widgets.Need<TextCus>("TextLv");
    private readonly TextCus? m_textName = widgets.Need<TextCus>("TextName");
    private readonly ImageCus? m_imageStatus = widgets.Need<ImageCus>("IconInfo");
    private readonly ImageCus? m_imgKey = widgets.Need<ImageCus>("ImgKeyMonster");
    private readonly FollowPicture m_imgIcon = new(widgets.Need<ImageCus>("ImgPlayerIcon"));
    private readonly FollowPicture m_imgFrame = new(widgets.Need<ImageCus>("ImgPlayerFrame"));

    /// <param name="color">Tells whose fleet it is.</param>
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

    /// <summary>A name that is a little too long for its place is written smaller.</summary>
    private static void FitWidth(TextCus? text)
    {
        if (text is { PreferredWidth: var wanted, UiRect.Width: > 0f and var room } && wanted > room)
        {
            text.FontSize *= MathF.Max(SmallestName, room / wanted);
        }
    }

    /// <summary>Guards that the server gives no name have that of their row, in the player's language.</summary>
    internal static string? NameOfGuard(DFleet fleet) =>
        fleet.m_dungeonFleet?.fleetName is { Length: > 0 } name ? name : fleet.BossRow?.name;

    public void SetLevel() => m_textLv?.Write($"{ownerDF.m_dungeonFleet?.level ?? 0}");

    public void CheckStatus() => m_imageStatus?.SwapSpriteByIndex(SignOf(ownerDF.m_fleetStatus));

    public void Destroy()
    {
        m_imgIcon.Destroy();
        m_imgFrame.Destroy();
    }

    /// <summary>Its number among the signs: resting, on its way, fighting, loading.</summary>
    internal static int SignOf(FleetStatus status) => status switch
    {
        FleetStatus.MOVE or FleetStatus.NPC_TRACE or FleetStatus.NPC_BACK => 1,
        FleetStatus.FIGHT or FleetStatus.FIGHT_WAIT or FleetStatus.FORTRESS_FIGHT_WAIT => 2,
        FleetStatus.UP_RES => 3,
        _ => 0,
    };
}
