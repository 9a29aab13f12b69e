using MonsterFive.Engine;

Log.Info("Monster Five");
