using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Short message above a fleet after a fight: won, lost or draw.</summary>
public sealed class BattleEndMsg
{
    private const float Seconds = 3f;

    /// <summary>Distance above the fleet in HUD units.</summary>
    private const float m_heightOffset = 200f;

    /// <summary>Size in HUD units.</summary>
    private static readonly Vector2 messageSize = new(200f, 50f);

    private readonly SceneObject m_rootGO;
    private readonly UiRect m_rootRectTran;
    private readonly UIReference? m_widgets;
    private readonly TextCus? m_textInfo;
    private readonly TimerWraper m_tw;
    private Vector3 m_targetPos;

    public BattleEndMsg(SceneObject rootGO)
    {
        (m_rootGO, m_rootRectTran) = (rootGO, UiRect.Of(rootGO));
        m_widgets = rootGO.GetComponent<UIReference>();
        m_textInfo = m_widgets.Find<TextCus>("TextInfo");
        m_tw = TimerWraperPool.Instance.Get(TWCB);
        rootGO.Active = true;
    }

    public bool IsOver { get; private set; }

    /// <param name="winnerId">Entity id of the winner; 0 for a draw.</param>
    public void Init(int fleetId, int winnerId)
    {
        // Coloured by owner, because the messages of both fleets appear next to each other.
        if (DFleetManager.Instance.GetDFleet(fleetId) is { } fleet)
        {
            m_targetPos = fleet.Position;
            m_textInfo?.Color = m_widgets?.GetColorByName(DFHeadMsgItem.GetColorName(fleet)) ?? m_textInfo.Color;
        }

        m_textInfo?.text = LanguageManager.Instance.GetText(
            winnerId == 0 ? TextIdDefine.Id_BattleEndMsg_Text_0
            : winnerId == fleetId ? TextIdDefine.Id_BattleEndMsg_Text_1
            : TextIdDefine.Id_BattleEndMsg_Text_2);
        m_tw.Start(false, nameof(BattleEndMsg), Seconds);
        Update();
    }

    public void Update() => m_rootRectTran.AnchoredPosition =
        DMathfUtil.WorldToScreenPointOffset(m_targetPos) + new Vector2(0f, m_heightOffset);

    /// <summary>
    /// Moves two overlapping messages apart, sideways or up and down like their fleets. On a map that is seen from far away,
    /// the fleets are closer to each other.
    /// </summary>
    public void MoveApart(BattleEndMsg other)
    {
        var offset = (other.m_rootRectTran.AnchoredPosition - m_rootRectTran.AnchoredPosition) / messageSize;
        var (x, y) = (MathF.Abs(offset.X), MathF.Abs(offset.Y));
        if (x < 1f && y < 1f)
        {
            var halfOverlap = messageSize / 2f * (x >= y
                ? new Vector2(MathF.CopySign(1f - x, offset.X), 0f) : new Vector2(0f, MathF.CopySign(1f - y, offset.Y)));
            m_rootRectTran.AnchoredPosition -= halfOverlap;
            other.m_rootRectTran.AnchoredPosition += halfOverlap;
        }
    }

    public void Destroy()
    {
        TimerWraperPool.Instance.Release(m_tw);
        EngineObject.Destroy(m_rootGO);
    }

    private void TWCB(bool isOver) => IsOver = true;
}
