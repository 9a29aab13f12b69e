/*
 * Lays out one player's controls: the energy bar on top, the two tab buttons at the left and the
 * tab contents beside them. The skills come first both among the tabs and among the buttons, in
 * line with SkillsTab being 0, so the two lists must keep the same order.
 */
using MonsterFive.Engine;

namespace MonsterFive;

public partial class UIPlayerHUD
{
    /// <summary>The tutorial and <see cref="ConfusionFX"/> find its parts by their names.</summary>
    public static UIObject Build(Place place, out UIPlayerHUD hud)
    {
        // The button array must exist before the loop, which writes each button straight into its
        // element.
        hud = new UIPlayerHUD { _tabs = new(), _skillButtons = new UISkillButton[MonsterData.SkillSlots] };
        var skillsPanel = new UIObject("SkillsPanel", Place.Fill) { Components = [new Canvas()] };
        for (var slot = 0; slot < MonsterData.SkillSlots; slot++)
        {
            // Buttons are 168 wide and start 207 apart, which leaves a gap of 39: slot 0 begins at
            // 190, slot 1 at 397.
            UISkillButton.Build(Place.At(190 + slot * 207, 88, 168, 188), slot, out hud._skillButtons[slot])
                .SetParent(skillsPanel, keepPlace: false);
        }

        return hud.BuildPanel("HUD", place, BattleMotions.FromBelow, takesHits: true,
        [
            Widgets.Shape(Boxes.Glass with { Radius = 34 }, Place.Fill),
            UIEneryBar.Build(Place.At(26, 8, 958, 64), out hud._mpBar),
            hud._tabs.tabsContainer = new UIObject("Tabs", Place.Fill)
            {
                Children = [skillsPanel, UITeamPopup.Build(out hud._uiTeamPopup)],
            },
            hud._tabs.buttonContainer = new UIObject("Buttons", Place.Fill)
            {
                Children =
                [
                    Widgets.Choice("UIPlayerHUD_skills", Place.At(16, 88, 146, 86), out _, 32).Named("Skills"),
                    Widgets.Choice("UIPlayerHUD_team", Place.At(16, 190, 146, 86), out _, 32).Named("Team"),
                ],
            },
        ]).With(hud._tabs, new SlideTabs());
    }
}
