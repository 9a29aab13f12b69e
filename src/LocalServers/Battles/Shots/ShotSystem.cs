namespace MonsterFive.LocalServers;

/// <summary>All projectiles, orbs and beams of a room: the one place that moves them and finds what they touch.</summary>
internal sealed class ShotSystem(Room room)
{
    /// <summary>Moves in a battle step, so that a fast shot cannot jump over a monster or another shot.</summary>
    private const int Substeps = 3;

    /// <summary>Ended ones stay until the end of the step, so that scripts may start and end shots at any time.</summary>
    private readonly List<Shot> _shots = [];

    public IEnumerable<Shot> All => _shots.Where(shot => !shot.IsOver);

    /// <summary>Starts a shot. One of a script that has just ended is dropped.</summary>
    public void Add(Shot shot)
    {
        _shots.Add(shot);
        if (shot is ProjectileShot { Projectile: var projectile })
            room.Battle.Projectiles.Add(projectile);
        shot.SendStart();
        if (shot.Script.IsOver)
            shot.End();
    }

    public void Step()
    {
        for (var substep = 0; substep < Substeps; substep++)
        {
            for (var i = 0; i < _shots.Count; i++)
                Step(i, Room.StepTime / Substeps);
        }
        _shots.RemoveAll(static shot => shot.IsOver);
        foreach (var shot in _shots)
            shot.SendChanges();
    }

    /// <summary>Ends what a script has shot, but for disconnected shots.</summary>
    public void EndShotsOf(BattleScript script) => EndAll(shot => shot.Script == script && !shot.IsDisconnected);

    /// <summary>Ends what a fighter's skills have left in the air.</summary>
    public void EndSkillShotsOf(Fighter fighter) => EndAll(shot => shot.Script is SkillScript && shot.Script.Fighter == fighter);

    private void EndAll(Predicate<Shot> match)
    {
        foreach (var shot in _shots)
        {
            if (match(shot))
                shot.End();
        }
    }

    private void Step(int index, float dt)
    {
        var shot = _shots[index];
        if (!shot.IsOver)
            shot.Move(dt);
        foreach (var fighter in room.Fighters)
        {
            if (!shot.IsOver && shot.CollidesWithMonsters && BeginsToTouch(shot, fighter.Body, fighter.IsStanding))
                shot.Meet(fighter);
        }
        for (var i = 0; i < index; i++)
            Collide(shot, _shots[i]);
    }

    private void Collide(Shot shot, Shot other)
    {
        if (shot.IsOver || other.IsOver || !BeginsToTouch(shot, other.Entity, shot.CollidesWithShots && other.CollidesWithShots))
            return;
        SendContact(other.Entity, shot.Entity);
        shot.Script.OnShotsMet(shot, other);
        other.Script.OnShotsMet(other, shot);
    }

    /// <summary>Notes whether a shot touches a shape, and tells the clients when that begins.</summary>
    private bool BeginsToTouch(Shot shot, BattleEntity other, bool isSolid)
    {
        var entity = shot.Entity;
        var wasTouching = entity.WasCollidingWith(other.id);
        var isTouching = isSolid && entity.CollidesWith(other) && CanCollide(entity, other) && CanCollide(other, entity);
        entity.NotifyCollision(other, isTouching);
        if (!isTouching || wasTouching)
            return false;
        SendContact(entity, other);
        return true;
    }

    private static bool CanCollide(BattleEntity entity, BattleEntity other) =>
        entity.CollisionsEnabled && !entity.ignoreCollisionIds.Contains(other.id)
        && entity.CanCollideWith(other, other.collideable?.GetBattleEffectorData());

    private void SendContact(BattleEntity entity, BattleEntity other)
    {
        var contact = new CollisionMessage { entity1 = entity.id, entity2 = other.id, position = entity.Position };
        room.Send(EntityMessageCode.CollisionEnter, contact, static (writer, message) => message.Serialize(writer));
    }
}
