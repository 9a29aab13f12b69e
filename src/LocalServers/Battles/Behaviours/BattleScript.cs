namespace MonsterFive.LocalServers;

/// <summary>What the server does for a skill or a buff, beyond what its class answers. The base holds what both can do: shoot.</summary>
internal abstract class BattleScript
{
    /// <summary>Who uses the skill, or bears the buff.</summary>
    public Fighter Fighter { get; set; } = null!;

    public MonsterController Monster => Fighter.Monster;

    /// <summary>The cause of what this script does.</summary>
    public abstract IBattleEffector Effector { get; }

    /// <summary>The use, or the buff, has ended.</summary>
    public bool IsOver { get; private set; }

    /// <summary>Its fighter calls it. The script's shots end too, but for disconnected ones.</summary>
    public void End()
    {
        OnEnd();
        IsOver = true;
        Fighter.Room.Shots.EndShotsOf(this);
    }

    /// <summary>One of its shots has met a monster that neither dodges nor reflects it. A beam says so with each of its periods.</summary>
    public virtual void OnShotHit(Shot shot, Fighter target) { }

    /// <summary>One of its shots ends without having met a monster.</summary>
    public virtual void OnShotMissed(Shot shot) { }

    /// <summary>
    /// One of its shots has begun to touch another; the other's script is told too. An enemy's stronger shot destroys it.
    /// </summary>
    public virtual void OnShotsMet(Shot shot, Shot other)
    {
        if (other.Target != shot.Target && other.Power > shot.Power)
            shot.Miss();
    }

    /// <summary>However it ends, and before the clients hear of that.</summary>
    protected virtual void OnEnd() { }

    /// <summary>Fires what the row's projectile parameters describe. With the movement type Custom the script moves it.</summary>
    /// <param name="adjust">Changes place, direction or shape before the clients hear of it.</param>
    protected ProjectileShot Shoot(Fighter target, Action<Projectile>? adjust = null)
    {
        var projectile = Projectile.Create(Effector, target.Monster, Fighter.Room.NextEntityId());
        adjust?.Invoke(projectile);
        var shot = new ProjectileShot(this, projectile);
        Fighter.Room.Shots.Add(shot);
        return shot;
    }
}
