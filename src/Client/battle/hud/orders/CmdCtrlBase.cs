using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>
/// A list of orders for the selected ships that unfolds below a button. Folded, the button names the order that they have
/// in common. In a replay it only shows. Battles have <see cref="CtrlCommand"/> in its place today, so nothing opens it.
/// </summary>
public abstract class CmdCtrlBase
{
    private const float foldSeconds = 0.1f;

    private readonly UiRect? m_rootRT;
    private readonly SceneObject? m_subGO;
    private readonly TextCus? m_cmdText;
    private readonly Transform? m_cmdArrowTran;
    private readonly ButtonCus? m_cmdRootBtn;
    private readonly List<CmdChoice> choices;
    private readonly int firstText;
    private Tween? m_dt;

    /// <param name="name">What the names of its widgets begin with.</param>
    /// <param name="rootButton">The name of the button that unfolds it.</param>
    /// <param name="count">How many orders there are.</param>
    /// <param name="firstText">The text for no order; those of the orders follow it.</param>
    protected CmdCtrlBase(UIReference? uiRef, string name, string rootButton, int count, int firstText)
    {
        this.firstText = firstText;
        m_rootRT = uiRef.Need<UiRect>($"{name}RT");
        m_subGO = uiRef.Need<UiRect>($"{name}SubRT")?.Owner;
        m_cmdText = uiRef.Need<TextCus>($"{name}Text");
        m_cmdArrowTran = uiRef?.GetSceneObject($"{name}ArrowUp")?.Transform;
        m_cmdRootBtn = uiRef.Need<ButtonCus>(rootButton);
        m_cmdRootBtn?.Clicked += OnClickRootBtn;
        choices = [.. Enumerable.Range(1, count).Select(
            order => new CmdChoice(uiRef.Need<ButtonCus>($"{name}Btn{order}"), () => Choose(order)))];
        BattleEvents.StateChanged.Listen(BattleStateChange);
    }

    protected static bool IsInFighting => BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting);

    /// <summary>The last of the selected ships.</summary>
    protected Spaceship? m_spaceShip { get; private set; }

    protected bool m_isOpen { get; private set; }

    protected UiRect? List => m_rootRT;

    private static bool IsReplay => BattleRDataManager.Instance.IsLOGMode;

    private List<Spaceship> Ships =>
        SPSelectManager.Instance.IsMultieSelect() ? [.. SPSelectManager.Instance.GetSelectedSPs()]
        : m_spaceShip is not null ? [m_spaceShip] : [];

    /// <summary>Folds the list and turns to the ships that are selected now.</summary>
    public virtual void Init()
    {
        FreeField();
        SetOpen(false);
        Stretch(0f);
        m_spaceShip = SPSelectManager.Instance.GetSelectedSPs().LastOrDefault();
        Mark(0);
    }

    public void RefreshState()
    {
        Init();
        if (IsReplay)
        {
            ShowCommon();
        }
        else
        {
            SetCmdText(0);
        }
    }

    public virtual void Destroy()
    {
        m_cmdRootBtn?.Clicked -= OnClickRootBtn;
        choices.ForEach(static choice => choice.Destroy());
        BattleEvents.StateChanged.Listen(BattleStateChange, isAdd: false);
        m_dt?.Kill();
        FreeField();
        m_spaceShip = null;
    }

    /// <summary>The order that a ship has; 0 for none.</summary>
    protected abstract int OrderOf(Spaceship ship);

    protected abstract void Give(Spaceship ship, int order);

    protected virtual void BattleStateChange()
    {
    }

    protected void ShowChoice(int order, bool isShown) => choices[order - 1].Show(isShown);

    private void OnClickRootBtn()
    {
        var isLeaving = m_spaceShip?.GetEngineControlState() == EngineControlStateEnum.Retreat;
        if (!IsReplay && (m_isOpen || !isLeaving))
        {
            ChildShowOrHide();
        }
    }

    private void ChildShowOrHide()
    {
        if (!m_isOpen && m_spaceShip?.IsInState(SpaceshipStateIdEnum.FightMainArtillery) == true)
        {
            return;
        }

        SetOpen(!m_isOpen);
        m_dt = Tweens.To(() => m_rootRT?.Transform.LocalScale.Y ?? 0f, Stretch, m_isOpen ? 1f : 0f, foldSeconds);
        ShowCommon();
        BattleEvents.FieldBlocked.Raise(m_isOpen);
    }

    /// <summary>Nobody else does when the ships or the panel go away below an open list.</summary>
    private void FreeField()
    {
        if (m_isOpen)
        {
            m_isOpen = false;
            BattleEvents.FieldBlocked.Raise(false);
        }
    }

    private void SetOpen(bool isOpen)
    {
        m_isOpen = isOpen;
        m_subGO?.Active = isOpen;
        m_cmdArrowTran?.LocalEuler = new Vector3(0f, 0f, isOpen ? 180f : 0f);
        m_dt?.Kill();
    }

    private void Choose(int order)
    {
        Ships.ForEach(ship => Give(ship, order));
        Mark(m_spaceShip is { } ship ? OrderOf(ship) : 0);
        OnClickRootBtn();
    }

    private void ShowCommon()
    {
        var orders = Ships.ConvertAll(OrderOf);
        var common = orders is [var first, ..] && orders.TrueForAll(order => order == first) ? first : 0;
        if (m_isOpen)
        {
            Mark(common);
        }

        SetCmdText(m_isOpen ? 0 : common);
    }

    private void Mark(int order)
    {
        for (var i = 0; i < choices.Count; i++)
        {
            choices[i].Mark(i + 1 == order);
        }
    }

    private void SetCmdText(int order) => m_cmdText?.Text = LanguageManager.Instance.GetText(firstText + order);

    private void Stretch(float height) =>
        m_rootRT?.Transform.LocalScale = m_rootRT.Transform.LocalScale with { Y = height };
}
