/*
 * Tests the parts of the battle display that change through events and time. A test opens one
 * panel from its prefab, which stores that panel's Update and Destroy in two delegates. It then
 * raises battle events and calls Run, which advances the battle and the panel together in steps of
 * a thirtieth of a second. What the player would see is read back from the active texts, buttons
 * and groups below the panel. Two tests need no panel: the kill count and the clock.
 */
using System.Numerics;
using FleetEngine;
using PB;
using static FleetClient.Tests.Battles.BattleTouchRig;

namespace FleetClient.Tests.Battles;

/// <summary>
/// Parts of the battle panel that update without input: damage numbers, messages, the enemy flagship's health and the retreat
/// button.
/// </summary>
public sealed class BattleHudUpdateTests : IDisposable
{
    private const int Target = 99_990;

    private readonly BattleTouchRig touchRig = new();
    private readonly Canvas canvas = UiKit.Canvas("HUD");
    /// <summary>
    /// Both delegates start as empty actions, so Run and Dispose also work in tests that open no
    /// panel. Only one panel is tracked: opening a second one would replace the first, which would
    /// then never be destroyed.
    /// </summary>
    private Action updatePanel = static () => { };
    private Action destroyPanel = static () => { };

    public void Dispose()
    {
        // The panel goes first, while the battle that it displays still exists.
        destroyPanel();
        touchRig.Dispose();
    }

    [Fact]
    public void DamageNumbersAddUpForSuccessiveHits()
    {
        OpenDamageNumbers();
        RaiseDamage(10);
        // A hit 0.9 seconds after the first is added to its number, 10 + 5 = 15. Another one 1.1
        // seconds later gets a number of its own.
        Run(0.9f);
        RaiseDamage(5);
        Assert.Equal(["15"], GetNumberTexts());
        Run(1.1f);
        RaiseDamage(7);
        Assert.Equal(["15", "7"], GetNumberTexts());
        Run(4f);
        Assert.Empty(GetNumberTexts());
    }

    /// <summary>Numbers are reused. The next one must not start where the last one ended, or be transparent.</summary>
    [Theory]
    [InlineData(DamageMsgEffectEnum.Common)]
    [InlineData(DamageMsgEffectEnum.AreaRange)]
    [InlineData(DamageMsgEffectEnum.AreaRangeScale)]
    [InlineData(DamageMsgEffectEnum.MainArtillery)]
    [InlineData(DamageMsgEffectEnum.StateText)]
    public void ReusedNumberStartsLikeTheFirst(DamageMsgEffectEnum type)
    {
        OpenDamageNumbers();
        // The first number's height and opacity serve as the reference. It must have vanished
        // before the second call, as Show expects exactly one visible number.
        var firstStart = Show();
        Assert.Equal(1f, firstStart.Alpha);
        Run(4f);
        Assert.Empty(GetNumberTexts());
        Assert.Equal(firstStart, Show());

        (float Height, float Alpha) Show()
        {
            BattleEvents.Damage.Raise(new DamageData { ownerEI = Target, changeValue = 1, damageMsgType = type });
            var text = canvas.Owner.GetComponentsInChildren<TextCus>().Single(static text => text.Owner.Name == "TextContent");
            return (UiRect.Of(text.Transform.Parent!).AnchoredPosition.Y, text.Color.A);
        }
    }

    /// <summary>Shows one number for each damaged part, and only for hull damage.</summary>
    [Fact]
    public void CriticalHitsHaveTheirOwnNumbers()
    {
        OpenDamageNumbers();
        // Two hits on part 2101 give two numbers, 3 and 4, rather than a sum of 7. The entry with
        // damage 0 and the one for 2106 give none.
        var hit = new HitTargetResult
        {
            targetId = Target, collisionType = CollisionType.CT_ShipPart, damageMsgType = DamageMsgType.DMT_Critical,
            hitItem = { CreateHitItem(2101, 3), CreateHitItem(2101, 4), CreateHitItem(2101, 0), CreateHitItem(2106, 9) },
        };
        BattleEvents.Hit.Raise(hit);
        Assert.Equal(["3", "4"], GetNumberTexts());

        (hit.damageMsgType, hit.hitItem) = (DamageMsgType.DMT_StateText, [CreateHitItem(0, (int)DamageMsgStateTextEnum.Immune)]);
        // For state texts the damage field carries the enum value of the text. The same hit is
        // raised twice, but its text may appear only once; Single looks for that text alone, so
        // older numbers may still be visible.
        BattleEvents.Hit.Raise(hit);
        BattleEvents.Hit.Raise(hit);
        Assert.Single(GetNumberTexts(), LanguageManager.Instance.GetText(TextIdDefine.Id_StateTextDMI_Text_1));

        static SkillHitItem CreateHitItem(int id, int damage) => new() { id = id, damage = damage };
    }

    [Fact]
    public void BattleMessagesAppearOneAfterAnother()
    {
        var root = Open("BattleNotes");
        var panel = new BattleNotesPanel(UiRect.Of(root));
        (updatePanel, destroyPanel) = (panel.Update, panel.Destroy);
        // All four notes are raised in the same frame, so the panel has to queue them: "a" is
        // visible at once, "b" within 0.7 seconds, and after 1.9 seconds "a" has gone while the
        // other three are shown.
        foreach (var text in new[] { "a", "b", "c", "d" })
        {
            BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.Defeat, text);
        }

        Assert.Equal(["a"], GetTexts(root, "BattleMsgText"));
        Run(0.7f);
        Assert.Equal(["a", "b"], GetTexts(root, "BattleMsgText"));
        Run(1.2f);
        // Sorted, because the order of the texts in the hierarchy doesn't matter here.
        Assert.Equal(["b", "c", "d"], GetTexts(root, "BattleMsgText").Order());
        Run(0.5f);
        // Three notes stand 55 units apart, with the lowest at 0.
        Assert.Equal([110f, 55f, 0f], GetRows());
        Run(5f);
        // A note about a new enemy comes without a text, and the panel takes the wording from the
        // language table.
        BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.NewEnemy, "");
        Assert.Equal(
            [LanguageManager.Instance.GetText(TextIdDefine.Id_NewEnemyNotes_Text_0)], GetTexts(root, "BattleMsgText"));

        // Notes are reused, but each starts in the lowest row.
        Run(5f);
        BattleEvents.NoteAdded.Raise(BattleNoteTypeEnum.Defeat, "e");
        Assert.Equal([0f], GetRows());

        IEnumerable<float> GetRows() => root.GetComponentsInChildren<CanvasGroup>()
            .Select(static note => MathF.Round(UiRect.Of(note).AnchoredPosition.Y)).OrderDescending();
    }

    [Fact]
    public void KillByBuffCountsForItsAttacker()
    {
        // Reads the statistics anew on each call, so the same function serves before and after the
        // damage message.
        int GetKillCount() => Fights.StatisticsManager.Instance.GetStatisticsInfoBySPEI(Own[0].EntityId)!.m_killNum;

        var previousKills = GetKillCount();
        // The message goes through the same handler as one from the server. Its isDead flag marks
        // the kill, so 5 points of damage are enough here.
        ProcessorManager.Instance.S2CBuffDamage(new S2CBuffDamage
        {
            buffDamage =
            {
                new BuffDamage
                {
                    attackerId = Own[0].EntityId,
                    targetId = Enemies[0].EntityId,
                    attrId = (int)AttributeTypeEnum.SP_StructureHp,
                    damage = 5,
                    isDead = true,
                },
            },
        });
        Assert.Equal(previousKills + 1, GetKillCount());
    }

    [Fact]
    public void LateEnemyFlagshipShowsItsHealthAtOnce()
    {
        // No enemy may be a flagship when the panel opens; otherwise its name would already be
        // shown, and the later event would prove nothing.
        Enemies.ForEach(static ship => ship.SpaceshipRData.m_fightShip.isBoos = false);
        var root = OpenMiscPanel();
        Assert.Empty(GetTexts(root, "TxtName"));
        var boss = Enemies[0];
        (boss.SpaceshipRData.m_fightShip.isBoos, boss.SpaceshipRData.m_fightShip.level) = (true, 0);
        BattleEvents.ShipAdded.Raise(boss.EntityId);
        // No frame runs between the event and this check, so the panel must react to the event
        // itself.
        Assert.Equal([boss.SpaceshipRData.m_shipName], GetTexts(root, "TxtName"));
        Assert.Empty(GetTexts(root, "TxtLevel")); // its class has no levels

        // Losing all health and being dead are separate steps. At zero health the display stays
        // and shows "0/", and it disappears only after the change to the Dead state.
        boss.SetCurHp(SPHpTypeEnum.StructureHp, 0, isForce: true);
        Run(0.6f);
        Assert.StartsWith("0/", Assert.Single(GetTexts(root, "TxtHp")));

        boss.ChangeState(SpaceshipStateIdEnum.Dead, false);
        Run(0.6f);
        Assert.Empty(GetTexts(root, "TxtName"));
    }

    /// <summary>When states follow each other at once, the event is raised for each, always with the final state.</summary>
    [Fact]
    public void MissionBannerIsShownOnce()
    {
        var root = OpenMiscPanel();
        var banner = root.GetComponentsInChildren<CanvasGroup>().Single(static group => group.Owner.Name == "ImgMissionCG");
        BattleEvents.StateChanged.Raise();
        Run(0.9f);
        // The banner is still nearly opaque after 0.9 seconds and fully transparent after 2.4.
        Assert.InRange(banner.Alpha, 0.8f, 1f);
        Run(1.5f);
        Assert.Equal(0f, banner.Alpha);
        Assert.Single(GetTexts(root, "BattleTask"));

        Run(1.5f);
        // By now the mission text has had time to appear. The event is followed by no frame, so a
        // text that started again from its beginning would differ here.
        var typedTexts = GetTexts(root, "BattleTask");
        BattleEvents.MissionsChanged.Raise();
        Assert.Equal(typedTexts, GetTexts(root, "BattleTask"));
    }

    [Fact]
    public void LeavingTheBattleNeedsConfirmation()
    {
        var root = OpenMiscPanel();
        BattleEvents.EscapeAllowed.Raise(true);
        // Both buttons are looked up before the click, though only one of them is visible at a
        // time.
        var (retreatButton, confirmButton) = (FindButton(root, "BtnEscBattle"), FindButton(root, "BtnEscBattleYes"));
        retreatButton.Click();
        Assert.Equal((false, true), (retreatButton.Owner.Active, confirmButton.Owner.Active));
        // A touch anywhere else takes the question back and restores the first button.
        touchRig.Tap(new Vector2(300, 300));
        Assert.Equal((true, false), (retreatButton.Owner.Active, confirmButton.Owner.Active));

        retreatButton.Click();
        confirmButton.Click();
        Run(0.2f);
        Assert.All(Own, static ship => Assert.True(ship.IsInState(SpaceshipStateIdEnum.Retreating)));
        // An interrupted retreat must bring back the first button, so that the player can order it
        // again.
        BattleEvents.RetreatInterrupted.Raise();
        Assert.Equal((true, false), (retreatButton.Owner.Active, confirmButton.Owner.Active));
    }

    [Theory]
    [InlineData(0, "")]
    [InlineData(59, "00:59")]
    [InlineData(61, "01:01")]
    [InlineData(6000, "100:00")]
    public void BattleClockShowsMinutesAndSeconds(int seconds, string expectedText)
    {
        // Zero seconds give an empty text. Minutes aren't split into hours: 6000 seconds are 100
        // minutes, shown as "100:00".
        var clock = new SceneObject("clock", canvas.Transform).AddComponent<TextCus>();
        BattleTime.Write(seconds, clock);
        Assert.Equal(expectedText, clock.Text);
    }

    private static void RaiseDamage(int damage) =>
        BattleEvents.Damage.Raise(new DamageData { ownerEI = Target, changeValue = damage });

    /// <summary>
    /// Includes inactive buttons, because the confirm button is hidden until the retreat button is
    /// clicked.
    /// </summary>
    private static ButtonCus FindButton(SceneObject root, string name) =>
        root.GetComponentsInChildren<ButtonCus>(includeInactive: true).First(button => button.Owner.Name == name);

    /// <summary>
    /// Only active objects are searched, so an empty list means that the text is hidden or was
    /// never created.
    /// </summary>
    private static List<string> GetTexts(SceneObject root, string name) =>
        [.. root.GetComponentsInChildren<TextCus>().Where(text => text.Owner.Name == name).Select(static text => text.text)];

    private List<string> GetNumberTexts() =>
        [.. canvas.Owner.GetComponentsInChildren<TextCus>()
            .Where(static text => text.Owner.Name == "TextContent")
            .Select(static text => text.text)];

    private SceneObject Open(string template) => BattleResManager.Instance.GetResGOInstanceByRNF(
        $"Assets/Res/Prefab/UI/Battle/{template}.prefab", canvas.Transform)!;

    /// <summary>Pauses the battle, so that no other damage appears.</summary>
    private void OpenDamageNumbers()
    {
        // The numbers still age while the battle is paused, as Run keeps updating the panel.
        BattleTimeManager.Instance.SetTimeScale(0f);
        var panel = new DamageMsgPanel(Open("DamageMsg").Transform);
        (updatePanel, destroyPanel) = (panel.Update, panel.Destroy);
    }

    private SceneObject OpenMiscPanel()
    {
        var root = Open("Misc");
        var panel = new BattleMiscPanel(UiRect.Of(root));
        (updatePanel, destroyPanel) = (panel.Update, panel.Destroy);
        return root;
    }

    /// <summary>
    /// Splits the time into frames, so that animations and queues pass through their intermediate
    /// states: 0.5 seconds are 15 frames. The panel is updated after the battle in each of them and
    /// so sees its latest state.
    /// </summary>
    private void Run(float seconds)
    {
        for (var frame = 0; frame < seconds * 30; frame++)
        {
            touchRig.Run(1 / 30f);
            updatePanel();
        }
    }
}
