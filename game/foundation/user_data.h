#pragma once

// The current player's progress.
class TUserData {
public:
    static void Create();
    static void Delete();
    static TUserData* GetInstance() { return mInstance; }

    int mWorld = 1; // 1 to 6

private:
    static TUserData* mInstance;
};
