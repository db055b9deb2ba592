/*
 * Keeps the move and rotate handles on the ship selected before the fight. A selection change
 * during OpeningEnd or Prepare sets OwnerSP, which the handles work on, and Update projects that
 * ship's position onto the screen. A retreat of the ship hides the handles, while the start of the
 * fight also restores the position through btnMoveComp and drops the ship. The constructor
 * subscribes to the battle events, so Destroy has to be called to unsubscribe.
 */
using System.Numerics;
using FleetEngine;

namespace FleetClient;

/// <summary>Handles around the selected ship for moving and rotating it before the fight.</summary>
public sealed class EmbattleUIComp
{
    private readonly SceneObject? root;
    private readonly CanvasGroup? embattleCG;
    private readonly BtnMoveComp btnMoveComp;
    private readonly BtnRotateComp btnRotateComp;

    public EmbattleUIComp(UIReference? uiRef)
    {
        root = uiRef?.Owner;
        embattleCG = uiRef.Find<CanvasGroup>("EmbattleCG");
        btnMoveComp = new BtnMoveComp(this, uiRef?.GetSceneObject("BtnMove"));
        btnRotateComp = new BtnRotateComp(this, uiRef?.GetSceneObject("BtnRotate"));
        // Comes after both handles are built, since the event handlers call into them.
        AddOrRemoveListeners(isAdd: true);
        SetActive(false);
    }

    /// <summary>The ship that the handles move.</summary>
    public Spaceship? OwnerSP
    {
        get;
        set
        {
            // Stored before the call below, so that anything reading OwnerSP from there already
            // gets the new ship, or null when the selection was dropped.
            field = value;
            btnMoveComp.RecordOldSPPos();
        }
    }

    public Vector2 AnchoredPosition
    {
        get => root is null ? default : UiRect.Of(root).AnchoredPosition;
        set
        {
            if (root is not null)
            {
                UiRect.Of(root).AnchoredPosition = value;
            }
        }
    }

    public void Update()
    {
        if (OwnerSP is { } ship)
        {
            var point = BattleMathf.WorldToScreenPoint(ship.Position);
            AnchoredPosition = new Vector2(point.X, point.Y);
        }
    }

    public void SetActive(bool isActive) => root?.Active = isActive;

    /// <summary>
    /// Changes the alpha and not Active, because a deactivated handle would get no more pointer
    /// events and the drag in progress could not end normally.
    /// </summary>
    public void SetAlpha(bool isTransparent) => embattleCG?.Alpha = isTransparent ? 0 : 1;

    /// <summary>
    /// Without a canvas group the comparison is null == 0, which gives false.
    /// </summary>
    public bool IsAlpha() => embattleCG?.Alpha == 0;

    public void Destroy()
    {
        // Unsubscribing first keeps battle events away from handles that are being destroyed.
        AddOrRemoveListeners(isAdd: false);
        // The deploying flag lives in the shared battle data and outlasts this object, so a handle
        // still held has to clear it here.
        ReleaseHandles();
        btnMoveComp.Destroy();
        btnRotateComp.Destroy();
    }

    /// <summary>Blocks camera movement and commands while a handle is held.</summary>
    internal static void SetDeploying(bool isDeploying) =>
        BattleRDataManager.Instance.m_battleRData?.m_isEmbattleOpering = isDeploying;

    /// <summary>Sends the ship's position and heading to the game server for confirmation.</summary>
    internal void SendPosition()
    {
        if (OwnerSP is { } ship)
        {
            ProcessorManager.Instance.C2SFightEmbattle(ship.EntityId, ship.Position, ship.Forward);
        }
    }

    private void AddOrRemoveListeners(bool isAdd)
    {
        BattleEvents.SelectionChanged.Listen(OnSPSelectChange, isAdd);
        BattleEvents.ShipStateChanged.Listen(OnSPChangeState, isAdd);
        BattleEvents.StateChanged.Listen(OnBattleStateChange, isAdd);
    }

    private void OnSPSelectChange()
    {
        var battle = BattleManager.Instance;
        if (battle.IsInState(BattleManagerStateIdEnum.OpeningEnd) || battle.IsInState(BattleManagerStateIdEnum.Prepare))
        {
            // Ends the hold before OwnerSP changes, otherwise a drag begun on the old ship would
            // go on with the new one.
            ReleaseHandles();
            OwnerSP = SPSelectManager.Instance.GetSingleSelectedSP();
            SetActive(OwnerSP is not null);
            // Places the handles at once, so they do not appear at the previous ship's position
            // until the next update.
            Update();
        }
    }

    private void OnSPChangeState(int entityId)
    {
        if (OwnerSP is { } ship && ship.EntityId == entityId && ship.IsInState(SpaceshipStateIdEnum.Retreating))
        {
            ReleaseHandles();
            SetActive(false);
        }
    }

    private void OnBattleStateChange()
    {
        if (BattleManager.Instance.IsInState(BattleManagerStateIdEnum.Fighting))
        {
            ReleaseHandles();
            // Has to run while OwnerSP is still set: the assignment below drops the ship and makes
            // btnMoveComp record again.
            btnMoveComp.RestorePosition();
            OwnerSP = null;
            SetActive(false);
        }
    }

    /// <summary>Releases a handle that is still held, as hidden objects get no pointer-up event.</summary>
    private void ReleaseHandles()
    {
        btnMoveComp.Release();
        btnRotateComp.Release();
    }
}
