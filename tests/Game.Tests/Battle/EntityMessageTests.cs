/*
 * Feeds packets to the static BattleEntitySystem and checks which entities it then holds, what
 * their listeners hear and what it logs. The constructor initialises that shared registry before
 * each test, because xUnit makes a new instance per test while static state would carry over.
 * Create builds an entity as a server would hold it; Update and Destroy serialise it and pass the
 * bytes to the system's handlers, so the served entity and the one in the registry are separate
 * objects sharing one id.
 */
using MonsterFive.Engine;

namespace MonsterFive.Game.Tests;

public sealed class EntityMessageTests : GameTest
{
    private readonly List<string> _heard = [];

    public EntityMessageTests() => BattleEntitySystem.Initilalize();

    /// <summary>
    /// A new name here needs its own arm in Create, whose last arm turns any other name into a box.
    /// </summary>
    public static TheoryData<string> Shapes => ["sphere", "capsule", "box"];

    [Fact]
    public void ABoxTravelsInAFixedForm()
    {
        var box = new BoxEntity
        {
            id = 5,
            battleId = 9,
            Position = new(1, 0, -1),
            collisionType = BattleEntity.CollisionType.GIZMO,
            Width = 1,
            Height = 2,
            Depth = 0.5f,
        };
        // Numbers are little-endian: id 5 is 05000000, the float 1 is 0000803F and 0.5 is
        // 0000003F. The three sizes come last, after id, battle and position.
        Assert.Equal(
            "02000000" + "05000000" + "09000000" + "0000803F" + "00000000" + "000080BF" + "02000000" + "01"
                + "0000803F" + "00000040" + "0000003F",
            Convert.ToHexString(Write(writer => BattleEntityMessage.Serialize(writer, box))));
    }

    [Theory, MemberData(nameof(Shapes))]
    public void AShapeComesChangesAndGoes(string shape)
    {
        var served = Create(shape);
        served.CollisionsEnabled = false;
        // No entity 7 exists yet, so this update creates it and leaves the first of the two
        // warnings checked at the end.
        Update(served);
        var entity = Assert.Single(BattleEntitySystem.entities);
        Assert.Equal(
            (7, false, served.GetWidth(), served.GetHeight()),
            (entity.id, entity.CollisionsEnabled, entity.GetWidth(), entity.GetHeight()));

        served.Position = new(0, 3, 4);
        served.CollisionsEnabled = true;
        Update(served);
        // A later update moves the entity, but its collision flag stays as it was at creation,
        // although the message now says true.
        Assert.Equal((served.Position, false), (entity.Position, entity.CollisionsEnabled));

        entity.OnDestroyed += () => _heard.Add($"{entity.isDestroyed}");
        // The first call raises OnDestroyed with isDestroyed already true and empties the
        // registry; the second finds nothing and just logs a warning.
        Destroy(served);
        Destroy(served);
        Assert.Equal(["True"], _heard);
        Assert.Empty(BattleEntitySystem.entities);
        Assert.Equal(
            [
                "Warning: OnEntityUpdated: Entity with id 7 not found. Creating a new one",
                "Warning: OnEntityDestroyed: Entity with id 7 not found",
            ],
            Logged);
    }

    [Theory, MemberData(nameof(Shapes))]
    public void ATruncatedMessageChangesNothing(string shape)
    {
        var served = Create(shape);
        Update(served);
        served.Position = new(9, 9, 9);
        var message = Write(writer => BattleEntityMessage.Serialize(writer, served));
        // Tries each proper prefix, from no bytes to all but the last. The position lies well
        // before the end, so a handler that applied fields while reading would already have moved
        // the entity to 9, 9, 9.
        for (var length = 0; length < message.Length; length++)
            Assert.Throws<EndOfStreamException>(() => BattleEntitySystem.OnEntityUpdated(new PacketReader(message[..length])));
        Assert.NotEqual(served.Position, BattleEntitySystem.Find(7)!.Position);
    }

    [Fact]
    public void AShapeThatCannotBeIsRefused()
    {
        Update(Create("box"));
        // Entity 7 exists as a box, and a message with the same id cannot turn it into a sphere.
        Assert.Throws<InvalidDataException>(() => Update(Create("sphere")));
        // Shape number 3 is unknown. The 60 further bytes make the message longer than a box's 41,
        // so it is refused for its shape and not for running out of data.
        Assert.Throws<InvalidDataException>(() => BattleEntitySystem.OnEntityUpdated(new PacketReader([3, .. new byte[60]])));
        Assert.IsType<BoxEntity>(Assert.Single(BattleEntitySystem.entities));
    }

    /// <summary>
    /// An unknown or absent second entity counts as the edge and is recorded as -1. A contact of 7
    /// with itself is recorded but not announced, and an unknown first entity leaves 7 untouched.
    /// </summary>
    [Theory]
    [InlineData(7, 8, "8 <0, 1, 2>", 8)]
    [InlineData(7, BattleEntity.NoEntity, "edge <0, 1, 2>", -1)]
    [InlineData(7, 7, "", 7)]
    [InlineData(7, 99, "edge <0, 1, 2>", -1)]
    [InlineData(99, 7, "", null)]
    public void OnlyTheFirstShapeHearsOfAContact(int one, int other, string heard, int? touched)
    {
        foreach (var id in new[] { 7, 8 })
        {
            var entity = BattleEntitySystem.FindOrAdd(new SphereEntity { id = id });
            // Both entities write to the same list, so if 8 heard of the contact too, a second
            // entry would appear.
            entity.CollisionEntered += (_, other, point) => _heard.Add($"{other?.id.ToString() ?? "edge"} {point}");
        }
        BattleEntitySystem.OnEntityCollided(
            new PacketReader(Write(new CollisionMessage { entity1 = one, entity2 = other, position = new(0, 1, 2) }.Serialize)));
        Assert.Equal(heard, string.Join(" ", _heard));
        Assert.Equal(touched is { } touchedId ? [touchedId] : [], BattleEntitySystem.Find(7)!.currentlyCollidingEntities);
        Assert.Equal(one == 99 || other == 99 ? 1 : 0, Logged.Count);
    }

    [Fact]
    public void ATestedContactIsReportedWhenItBeginsAndEnds()
    {
        var entity = new SphereEntity { id = 1 };
        var other = new SphereEntity { id = 2 };
        entity.CollisionEntered += (_, _, _) => _heard.Add("enter");
        entity.CollisionExited += (_, _) => _heard.Add("exit");
        // Listeners hear changes, not states: the repeated true and false add nothing, and the
        // leading false is no exit because no contact had begun.
        foreach (var isColliding in new[] { false, true, true, false, false, true })
            entity.NotifyCollision(other, isColliding);
        Assert.Equal("enter exit enter", string.Join(" ", _heard));
    }

    [Theory]
    [InlineData(1, RoomDisconnectMessage.Reason.ENDED)]
    [InlineData(2, RoomDisconnectMessage.Reason.NOT_ALL_JOINED)]
    public void ARoomsEndHasAReason(byte value, RoomDisconnectMessage.Reason reason)
    {
        Assert.Equal(reason, RoomDisconnectMessage.Deserialize(new PacketReader([value, 0])).reason);
        Assert.Equal([value, 0], Write(new RoomDisconnectMessage { reason = reason }.Serialize));
    }

    private static void Update(BattleEntity served) =>
        BattleEntitySystem.OnEntityUpdated(new PacketReader(Write(writer => BattleEntityMessage.Serialize(writer, served))));

    private static void Destroy(BattleEntity served) =>
        BattleEntitySystem.OnEntityDestroyed(new PacketReader(Write(writer => BattleEntityMessage.Serialize(writer, served))));

    /// <summary>
    /// The shapes share id 7, which the tests look up and the expected warnings name.
    /// </summary>
    private static BattleEntity Create(string shape) => shape switch
    {
        "sphere" => new SphereEntity { id = 7, Radius = 2 },
        "capsule" => new CapsuleEntity { id = 7, Radius = 2, EndSpherePosition = new(0, 5, 0) },
        _ => new BoxEntity { id = 7, Width = 1, Height = 2, Depth = 3 },
    };
}
