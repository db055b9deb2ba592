using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Who has won or lost, for a moment over the place where a fleet has fought.</summary>
public sealed class BattleEndMsg
{
    private const float Seconds = 3f;

    /// <summary>Units of the HUD above that place.</summary>
    private const float m_heightOffset = 200f;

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
        m_textInfo = m_widgets.Need<TextCus>("TextInfo");
        m_tw = TimerWraperPool.Instance.Get(TWCB);
        rootGO.Active = true;
    }

    public bool IsOver { get; private set; }

    /// <param name="winId">The fleet that has won; 0 for none.</param>
    public void Init(int fleetEI, int winId)
    {
        // Its colour tells whose end it is, as two of them stand side by side.
        if (DFleetManager.Instance.GetDFleet(fleetEI) is { } fleet)
        {
            m_targetPos = fleet.Position;
            m_textInfo?.Color = m_widgets?.GetColorByName(DFHeadMsgItem.ColorNameOf(fleet)) ?? m_textInfo.Color;
        }

        m_textInfo?.text = LanguageManager.Instance.GetText(
            winId == 0 ? TextIdDefine.Id_BattleEndMsg_Text_0
            : winId == fleetEI ? TextIdDefine.Id_BattleEndMsg_Text_1
            : TextIdDefine.Id_BattleEndMsg_Text_2);
        m_tw.Start(false, nameof(BattleEndMsg), Seconds);
        Update();
    }

    public void Update() => m_rootRectTran.AnchoredPosition =
        DMathfUtil.WorldToScreenPointOffset(m_targetPos) + new Vector2(0f, m_heightOffset);

    public void Destroy()
    {
        TimerWraperPool.Instance.Release(m_tw);
        EngineObject.Destroy(m_rootGO);
    }

    private void TWCB(bool isOver) => IsOver = true;
}
