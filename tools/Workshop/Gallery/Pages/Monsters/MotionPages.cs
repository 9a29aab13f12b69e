/*
 * Plays ten animation states side by side in an arena, one monster for each state. InMotion builds
 * the monsters first, then the scene around them with place, camera and captions. Performance
 * repeats a monster's state through its animator, and BelowFeet keeps the caption under that
 * monster on the screen. The state's name links them: it becomes the monster's name, and the
 * caption reads it from there.
 */
using System.Collections;
using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive.Workshop;

internal static class MotionPages
{
    private static readonly string[] States = ["Idle", "Cast", "Move", "Attack", "Damage", "Spawn", "Change", "Retreat", "Dead", "Recolor"];

    [Entry("Monsters", "In motion", Seconds = 0.23f)]
    public static SceneObject InMotion()
    {
        // The array is needed because the monsters are used twice, as children and for the
        // captions. A lazy sequence would build a second set, and the captions would follow
        // monsters that are not in the scene.
        var monsters = States.Select(BuildMonster).ToArray();
        return new("Motion")
        {
            Children =
            [
                Arena.BuildPlace(ArenaTheme.All[0]),
                new("Camera")
                {
                    LocalPosition = new(0, 11, -19),
                    LocalRotation = MathX.AngleAxis(27, Vector3.UnitX),
                    Components = [new Camera { FieldOfView = 32, ClearColor = ArenaTheme.All[0].Ground }],
                },
                .. monsters,
                new UIObject("Captions", Place.Fill) { Components = [new Canvas()], Children = [.. monsters.Select(BuildCaption)] },
            ],
        };
    }

    private static SceneObject BuildMonster(string state, int i)
    {
        var monster = Stage.BuildMonster(race: i + 1, "front");
        monster.Name = state;
        // Five to a row, 3.1 apart and centred: x runs from -6.2 to 6.2. The first five stand at z
        // 2.5 and the others at -6.
        monster.LocalPosition = new((i % 5 - 2) * 3.1f, 0, i < 5 ? 2.5f : -6);
        monster.LocalRotation = MathX.AngleAxis(180, Vector3.UnitY);
        monster.Add(new Performance(state));
        return monster;
    }

    private static UIObject BuildCaption(SceneObject monster)
    {
        var item = Widgets.Heading(Caption.Plain(monster.Name), Place.Centre(300, 50), 34, Color.White, Alignment.Middle, outlined: true);
        item.Add(new BelowFeet(monster));
        return item;
    }

    /// <summary>Repeats one state, with pauses.</summary>
    private sealed class Performance(string state) : Component
    {
        protected override void OnStart() => StartRoutine(Perform(Object.Get<Animator>()!));

        private IEnumerator Perform(Animator animator)
        {
            while (true)
            {
                // The flag is raised before the state plays and lowered after 1.8 seconds; with
                // the pause of 0.6, a round takes 2.4 seconds.
                animator.SetBool("CustomAnimPlaying", true);
                animator.Play(state);
                yield return Wait.ForSeconds(1.8);
                animator.SetBool("CustomAnimPlaying", false);
                yield return Wait.ForSeconds(0.6);
            }
        }
    }

    private sealed class BelowFeet(SceneObject monster) : Component
    {
        protected override void OnCamera()
        {
            // The captions lie on a canvas, so the monster's place in the world is converted to
            // screen coordinates first, then moved by 40.
            var feet = Camera.Main!.ToScreenPoint(monster.Position);
            Object.Position = new(feet.X, feet.Y - 40, 0);
        }
    }
}
