using System.Numerics;
using MonsterFive.Engine;

namespace MonsterFive;

/// <summary>
/// Builds the battle scenes: the first team stands at z −7, the second at +7, and each sees the other from its own side.
/// </summary>
public static class Arena
{
    /// <summary>Height of a monster's middle.</summary>
    public const float MonsterCentre = 1.28f;

    private const float FloorSize = 34;

    /// <summary>Units before the floor's edge at which what leaves the arena begins to fade.</summary>
    private const float EdgeFadeLength = 3.5f;
    private const float Edge = 24;

    /// <summary>The height of the cameras, and of the backdrop's horizon.</summary>
    private const float EyeHeight = 3.3f;

    /// <summary>Where it lies in the picture of the backdrop, as a share of the height.</summary>
    private const float Horizon = 0.4f;

    /// <summary>Behind the team's own monster and to its right, so that it stands on the left, free of the skills.</summary>
    private static readonly Vector3 CameraOffset = new(3.1f, EyeHeight - MonsterCentre, -8.6f);

    private static readonly Clip Turn = new("Turn", 14)
    {
        End = ClipEnd.Loop,
        Parts = [new() { Rotation = [(0, 0), (14, -360, Ease.Linear)] }],
    };

    /// <summary>The cameras sink from high above to their places. They hang on their pivots, so turning those swings them.</summary>
    private static readonly Clip Intro = new("Intro", 2.6)
    {
        Parts =
        [
            new("Slot 0/CameraPivot") { Rotation = [(0, 22, 0, 0), (2.6, 0, 0, 0)] },
            new("Slot 1/CameraPivot") { Rotation = [(0, 22, 0, 0), (2.6, 0, 0, 0)] },
        ],
    };

    /// <summary>Where a team's camera is, as the first team sees it; the other's is at the same place on its side.</summary>
    public static Vector3 CameraPlace => CameraOffset + new Vector3(0, MonsterCentre, -MonsterController.HomeDistance);

    public static void Register()
    {
        foreach (var theme in ArenaTheme.All)
            Scenes.Register("Arenas/" + theme.Id, () => Build(theme));
    }

    /// <summary>How much is to be seen of something that runs, from 1 on the floor to 0 beyond its edge.</summary>
    public static float GetPresence(Vector3 place) =>
        1 - MathX.InverseLerp(FloorSize / 2 - EdgeFadeLength, FloorSize / 2, MathF.Abs(place.Z));

    /// <summary>An arena that waits for its battle.</summary>
    public static IEnumerable<SceneObject> Build(ArenaTheme theme)
    {
        var stage = BuildStage(theme);
        return
        [
            stage,
            BuildBattleView(stage),
            .. UIIngameManager.Build(),
            TutorialManager.BuildForArena(),
            UIConnectionIcon.Build(),
            NetworkErrorBlackScreen.Build(),
        ];
    }

    /// <summary>The place with its slots and cameras, without anything that follows a battle.</summary>
    public static SceneObject BuildStage(ArenaTheme theme)
    {
        SceneObject[] slots = [BuildSlot(0), BuildSlot(1)];
        var pivots = slots.Select(slot => slot.Children[0]).ToArray();
        var group = new TargetGroup([.. pivots.Select(pivot => new TargetMember(pivot))]);
        return new("Stage")
        {
            Children =
            [
                BuildPlace(theme),
                .. slots,
                new("CameraTarget") { Components = [group, new TargetGroupTracker()] },
                BuildTeamCamera(0, pivots[0], group),
                BuildTeamCamera(1, pivots[1], group),
                new("Main Camera") { Components = [new Camera { ClearColor = theme.Ground }, new CameraRig()] },
            ],
        };
    }

    /// <summary>Ground, backdrop and props, without anything that a battle needs.</summary>
    public static SceneObject BuildPlace(ArenaTheme theme) => new(theme.Id)
    {
        Children =
        [
            BuildBackdrop(theme, Edge, Quaternion.Identity),
            BuildBackdrop(theme, -Edge, MathX.AngleAxis(180, Vector3.UnitY)),
            BuildPlane("Ground", new(180, 2 * Edge), null, theme.Ground, Vector3.Zero, MathX.AngleAxis(90, Vector3.UnitX)),
            BuildPlane("Floor", new(FloorSize), GetPicture(theme, "floor"), Color.White, Vector3.Zero, MathX.AngleAxis(90, Vector3.UnitX)),
            BuildSide(theme, team: 0),
            BuildSide(theme, team: 1),
            BuildAir(theme.Air),
        ],
    };

    private static SceneObject BuildBattleView(SceneObject stage)
    {
        var group = stage.GetInChildren<TargetGroup>(includeInactive: true)!;
        var pivots = group.Members.ConvertAll(member => member.Target.Add<CameraPivot>());
        var cameras = stage.GetAllInChildren<VirtualCamera>(includeInactive: true);
        var view = new BattleView
        {
            mPivots = [.. pivots.Select(pivot => pivot.Object.Parent!)],
            mCameraPivots = [.. pivots],
            mFXControllers = [BuildFXController(0), BuildFXController(1)],
            cameraTeam0 = cameras[0],
            cameraTeam1 = cameras[1],
            intro = stage.Add(new Timeline(Intro)),
            FXHolder = new("FXHolder"),
        };
        return new("BattleView")
        {
            Components = [view],
            Children = [view.FXHolder, .. view.mFXControllers.Select(controller => controller.Object)],
        };
    }

    private static FXController BuildFXController(int team)
    {
        var item = new SceneObject($"FXController {team}");
        return item.Add(new FXController { mAudioSource = item.Add<AudioSource>() });
    }

    private static SceneObject BuildSlot(int team) => new($"Slot {team}")
    {
        LocalPosition = new(0, 0, team == 0 ? -MonsterController.HomeDistance : MonsterController.HomeDistance),
        LocalRotation = MathX.AngleAxis(team * 180, Vector3.UnitY),
        Children = [new("CameraPivot") { LocalPosition = new(0, MonsterCentre, 0) }],
    };

    private static SceneObject BuildTeamCamera(int team, SceneObject pivot, TargetGroup group) => new($"Camera {team}")
    {
        Components =
        [
            new VirtualCamera
            {
                Follow = pivot, Offset = CameraOffset,
                LookAt = group, LookOffset = new(0.35f, -0.13f, 0),
                FieldOfView = 34, Priority = 10 - team, Damping = 0.4f,
            },
            new CameraNoise(),
            new CameraShake(),
        ],
    };

    private static SceneObject BuildBackdrop(ArenaTheme theme, float z, Quaternion turn)
    {
        var size = new Vector2(64, 24);
        var place = new Vector3(0, EyeHeight + (0.5f - Horizon) * size.Y, z);
        var backdrop = BuildPlane("Backdrop", size, GetPicture(theme, "backdrop"), Color.White, place, turn);
        if (theme.Heat > 0)
        {
            // Only the backdrop wavers, so that the monsters' outlines keep still.
            var air = backdrop.Add(new DistortRenderer { Settings = new() { blend = theme.Heat } });
            air.mat.Set("_Horizon", Horizon);
            backdrop.Get<MeshRenderer>()!.Material = air.mat;
        }
        return backdrop;
    }

    private static SceneObject BuildPlane(string name, Vector2 size, Texture? picture, Color color, Vector3 place, Quaternion turn)
    {
        var mesh = new Mesh();
        mesh.AddQuad(new(-size.X / 2, -size.Y / 2, size.X, size.Y), Rect.Unit, Color32.White);
        return new(name)
        {
            LocalPosition = place,
            LocalRotation = turn,
            Components = [new MeshRenderer { Mesh = mesh, Texture = picture, Color = color, Depth = DepthUse.None }],
        };
    }

    private static SceneObject BuildSide(ArenaTheme theme, int team)
    {
        var side = new SceneObject($"Props {team}")
        {
            LocalRotation = MathX.AngleAxis(team * 180, Vector3.UnitY),
            Components = [new ArenaSide()],
            Children = [.. theme.Props.Select(prop => BuildProp(theme, prop))],
        };
        if (theme.Crowd != null)
            Spectators.AddTo(side, theme.Crowd);
        return side;
    }

    private static SceneObject BuildAir(ArenaAir air) => new("Air")
    {
        LocalPosition = new(0, air.Height, 0),
        Components =
        [
            new ParticleSystem
            {
                Texture = Assets.Get<Texture>("Art/Effects/" + air.Picture), Color = air.Color, Loops = true,
                Rate = 6, Lifetime = (4, 7), Radius = 10,
                Direction = air.Velocity, Speed = (0.6 * air.Velocity.Length(), 1.4 * air.Velocity.Length()),
                Size = (0.6 * air.Size, 1.4 * air.Size), Angle = (0, 360), Spin = (-60, 60),
                ColorOverLife = Layers.FadeInAndOut,
            },
        ],
    };

    private static SceneObject BuildProp(ArenaTheme theme, ArenaProp prop)
    {
        var drawing = new Sprite(prop.Picture, GetPicture(theme, prop.Picture), pivot: new(0.5f, 0));
        return new(prop.Picture)
        {
            LocalPosition = new(prop.X, 0, prop.Z),
            Components = [new SortingGroup()],
            Children =
            [
                GroundShadow.Build(drawing.LocalRect.Width * prop.Scale, 0.75f),
                new("Drawing")
                {
                    LocalScale = new(prop.IsMirrored ? -prop.Scale : prop.Scale, prop.Scale, 1),
                    Components = [new SpriteRenderer { Sprite = drawing }, new Billboard { IsUpright = true }],
                    Children = prop.Wheel is var (picture, centre) ? [BuildWheel(drawing, GetPicture(theme, picture), centre)] : [],
                },
            ],
        };
    }

    private static SceneObject BuildWheel(Sprite drawing, Texture picture, Vector2 centre)
    {
        centre = new(centre.X, drawing.Size.Y - centre.Y);
        return new("Wheel")
        {
            LocalPosition = new((centre - drawing.Size * drawing.Pivot) / Sprite.PixelsPerUnit, 0),
            Components =
            [
                new SpriteRenderer { Sprite = new Sprite("Wheel", picture, pivot: centre / drawing.Size), Order = 1 },
                new ClipPlayer(Turn) { PlaysOnActivation = true },
            ],
        };
    }

    private static Texture GetPicture(ArenaTheme theme, string name) => Assets.Get<Texture>($"Art/Places/{theme.Id}/{name}")!;
}
